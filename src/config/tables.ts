import { activitygoals } from './rows/activitygoals';
import { activitys } from './rows/activitys';
import { announce } from './rows/announce';
import { attribute_score } from './rows/attribute_score';
import { bossTiaoZhan } from './rows/bossTiaoZhan';
import { box } from './rows/box';
import { buff } from './rows/buff';
import { bufferEffects } from './rows/bufferEffects';
import { bullet } from './rows/bullet';
import { chongWu } from './rows/chongWu';
import { chuangong } from './rows/chuangong';
import { compound } from './rows/compound';
import { compound2 } from './rows/compound2';
import { conditions } from './rows/conditions';
import { cover } from './rows/cover';
import { cuiticfgs } from './rows/cuiticfgs';
import { cuitiDanYaocfgs } from './rows/cuitiDanYaocfgs';
import { cuitiPoint } from './rows/cuitiPoint';
import { cxh } from './rows/cxh';
import { dailyActivityTime } from './rows/dailyActivityTime';
import { dailyReward } from './rows/dailyReward';
import { deliver } from './rows/deliver';
import { droplimit } from './rows/droplimit';
import { duplicate } from './rows/duplicate';
import { effect } from './rows/effect';
import { equip_juexing_suit } from './rows/equip_juexing_suit';
import { equipDuanzao } from './rows/equipDuanzao';
import { equipsuit } from './rows/equipsuit';
import { fabaoattr } from './rows/fabaoattr';
import { fabaohecheng } from './rows/fabaohecheng';
import { fabaokong } from './rows/fabaokong';
import { fashionSuit } from './rows/fashionSuit';
import { fenghao } from './rows/fenghao';
import { fenghao_fugu } from './rows/fenghao_fugu';
import { fuliboss } from './rows/fuliboss';
import { fuxi } from './rows/fuxi';
import { fuxitaozhuang } from './rows/fuxitaozhuang';
import { global } from './rows/global';
import { goals } from './rows/goals';
import { guildConfigs } from './rows/guildConfigs';
import { honghuangconfig } from './rows/honghuangconfig';
import { honghuangtehui } from './rows/honghuangtehui';
import { huangbanglingCfg } from './rows/huangbanglingCfg';
import { huasheng } from './rows/huasheng';
import { huishou } from './rows/huishou';
import { huishouQuanFu } from './rows/huishouQuanFu';
import { item } from './rows/item';
import { jiang } from './rows/jiang';
import { jianghun_cuiling } from './rows/jianghun_cuiling';
import { jianghun_cuiling_suit } from './rows/jianghun_cuiling_suit';
import { jinjie } from './rows/jinjie';
import { jueji } from './rows/jueji';
import { juexing } from './rows/juexing';
import { killVip } from './rows/killVip';
import { kuafuduoqiNpc } from './rows/kuafuduoqiNpc';
import { kuafuzhanchang } from './rows/kuafuzhanchang';
import { lianti } from './rows/lianti';
import { lianyaohu } from './rows/lianyaohu';
import { lianyaohu_item } from './rows/lianyaohu_item';
import { lineage } from './rows/lineage';
import { lineageUnionDic } from './rows/lineageUnionDic';
import { linggenshenghua } from './rows/linggenshenghua';
import { linggensuitDic } from './rows/linggensuitDic';
import { linggentianming } from './rows/linggentianming';
import { lingGenXiLian2 } from './rows/lingGenXiLian2';
import { lingzhuangsuitDic } from './rows/lingzhuangsuitDic';
import { longhun } from './rows/longhun';
import { longhunronghe } from './rows/longhunronghe';
import { longhunsuit } from './rows/longhunsuit';
import { map } from './rows/map';
import { mapnpc } from './rows/mapnpc';
import { mapPlay } from './rows/mapPlay';
import { master } from './rows/master';
import { mastershow } from './rows/mastershow';
import { mengzhuling } from './rows/mengzhuling';
import { menpaiskill } from './rows/menpaiskill';
import { mingwenByItemId } from './rows/mingwenByItemId';
import { minimap } from './rows/minimap';
import { mochong } from './rows/mochong';
import { mochongtunshi } from './rows/mochongtunshi';
import { mongen } from './rows/mongen';
import { monster } from './rows/monster';
import { npc } from './rows/npc';
import { open_level } from './rows/open_level';
import { patrolMap } from './rows/patrolMap';
import { petEquip } from './rows/petEquip';
import { petEquipStreng } from './rows/petEquipStreng';
import { petSkill } from './rows/petSkill';
import { pickup, pickup_id } from './rows/pickup';
import { qianghuashoujue } from './rows/qianghuashoujue';
import { qilingstoneCfg } from './rows/qilingstoneCfg';
import { recharge } from './rows/recharge';
import { sevenreward } from './rows/sevenreward';
import { shaChengJuanXian } from './rows/shaChengJuanXian';
import { shengjie } from './rows/shengjie';
import { shengqi } from './rows/shengqi';
import { shengqi_cuilian } from './rows/shengqi_cuilian';
import { shengqi_cuilian_suit } from './rows/shengqi_cuilian_suit';
import { shengqishenzhu } from './rows/shengqishenzhu';
import { shenweiCfg } from './rows/shenweiCfg';
import { shenzhuangcollect } from './rows/shenzhuangcollect';
import { shouhunlianhun } from './rows/shouhunlianhun';
import { shouhunzhuling } from './rows/shouhunzhuling';
import { sjboss } from './rows/sjboss';
import { skill } from './rows/skill';
import { skillawareness } from './rows/skillawareness';
import { skillEffects } from './rows/skillEffects';
import { skills_condition } from './rows/skills_condition';
import { store } from './rows/store';
import { symbol } from './rows/symbol';
import { task } from './rows/task';
import { tejiecuilian } from './rows/tejiecuilian';
import { textstyle } from './rows/textstyle';
import { tianmoTask } from './rows/tianmoTask';
import { tipsBox } from './rows/tipsBox';
import { title } from './rows/title';
import { titlelevel } from './rows/titlelevel';
import { tongyong } from './rows/tongyong';
import { treasuryCost } from './rows/treasuryCost';
import { tulu } from './rows/tulu';
import { union } from './rows/union';
import { wayGeter } from './rows/wayGeter';
import { weiWangRank } from './rows/weiWangRank';
import { wxsb } from './rows/wxsb';
import { xialvShenYuanSuit } from './rows/xialvShenYuanSuit';
import { xianlingmijing } from './rows/xianlingmijing';
import { xinfa } from './rows/xinfa';
import { xinfa2 } from './rows/xinfa2';
import { xinfacfg } from './rows/xinfacfg';
import { xiuluochengjiu } from './rows/xiuluochengjiu';
import { xiuluoduanwei } from './rows/xiuluoduanwei';
import { xiuluoxunzhang } from './rows/xiuluoxunzhang';
import { xuanShang } from './rows/xuanShang';
import { yaoqianshu } from './rows/yaoqianshu';
import { yihuohecheng } from './rows/yihuohecheng';
import { yupeiDic } from './rows/yupeiDic';
import { zhenfa } from './rows/zhenfa';
import { zhenhunReward } from './rows/zhenhunReward';
import { zhenhunReward2 } from './rows/zhenhunReward2';
import { zhenyingbanzhuan } from './rows/zhenyingbanzhuan';
import { zhuangbeishenzhu } from './rows/zhuangbeishenzhu';
import { zhuansheng } from './rows/zhuansheng';
import { zhuanshengnew } from './rows/zhuanshengnew';
import { zhuanshengtype } from './rows/zhuanshengtype';
import { zhulingCfgs } from './rows/zhulingCfgs';
import { zhuzai } from './rows/zhuzai';
import { zn } from './rows/zn';
import { zuoqi } from './rows/zuoqi';
import { text, untyped, type ValueOf } from './shapes';

/** The configuration tables by their field in `cm`, with the shape of a row. One line a table. */
export const tables = {
  item,
  buff,
  lang: text,
  map,
  modelInfo: untyped,
  mini_modelInfo: untyped,
  npc,
  monster,
  effect,
  goals,
  global,
  store,
  storeClass: untyped,
  conditions,
  skill,
  skillEffects,
  bufferEffects,
  monsterSkillEffects: skillEffects,
  open_level,
  union,
  activebuttons: untyped,
  box,
  announce,
  fortreasures: untyped,
  fortreasureCost: untyped,
  monsterWave: untyped,
  iconLinker: untyped,
  wayGeter,
  wayGeter1: wayGeter,
  title,
  activitys,
  activitygoals,
  activityranks: untyped,
  recharge,
  dailypay: untyped,
  sbkRewardpoint: untyped,
  sbkRewardperson: untyped,
  monstersay: untyped,
  dailyActivityTime,
  dailyActivityShow: untyped,
  guideCfg: untyped,
  guideStepCfg: untyped,
  textstyle,
  sysevents: untyped,
  event: untyped,
  task,
  mapnpc,
  minimap,
  biaoche: untyped,
  skills_condition,
  gameactive: untyped,
  bossTiaoZhan,
  taskRecommend: untyped,
  textstyle2: textstyle,
  supervip: untyped,
  tejieSuit: untyped,
  pvpladderRank: untyped,
  pvpladderRankReward: untyped,
  buffchoose: untyped,
  sbkkfRewardPoint: untyped,
  guwu: untyped,
  zn,
  treasuryReward: untyped,
  treasuryCost,
  treasuryBonus: untyped,
  treasureProbability: untyped,
  dailyReward,
  dailytask: untyped,
  duplicate,
  mapPlay,
  dial: untyped,
  xydial: untyped,
  purchase: untyped,
  biqiReward: untyped,
  sevengoal: untyped,
  sevenreward,
  compound,
  compound_id: untyped,
  tipsBox,
  deliver,
  deliverbynpc: untyped,
  stageeffect: untyped,
  soundnormal: untyped,
  damage: untyped,
  attribute_score,
  huishou,
  xuanShang,
  equipsuit,
  huishouQuanFu,
  activityQiyue: untyped,
  taskguide: untyped,
  cover,
  killVip,
  fuliwheel: untyped,
  fuliwheelNew: untyped,
  paimai: untyped,
  paimaiSystem: untyped,
  master,
  mastershow,
  m_spbox: untyped,
  m_spreward: untyped,
  pickup,
  pickup_id,
  liangongfang: untyped,
  symbol,
  fenghao,
  stronger: untyped,
  compound2,
  xialvShenYuanSuit,
  activitylandopen: untyped,
  mapnpc2: mapnpc,
  sjboss,
  quicksynthesis: untyped,
  platformbonus: untyped,
  platformtitle: untyped,
  mongenSpecial: mongen,
  mongen,
  onlineTime: untyped,
  lingnengSuit: untyped,
  xinfa,
  xinfacfg,
  xinfaSuit: untyped,
  xinfa2,
  xinfa2cfg: untyped,
  xinfa2Suit: untyped,
  kuafuduoqiJiangli: untyped,
  kuafuduoqiNpc,
  activitytouzi: untyped,
  binggongbaozang: untyped,
  binggongbaozangGoal: untyped,
  activityxunbaomap: untyped,
  activityLongZhu: untyped,
  jindutime: untyped,
  linggentianming,
  linggentianmingGoal: untyped,
  cuiticfgs,
  cuitiDanYaocfgs,
  cuitiPoint,
  mengzhuling,
  equipDuanzao,
  shaChengJuanXian,
  zhuansheng,
  huasheng,
  xiuluoxunzhang,
  xiakeConfig: untyped,
  xiaketaskConfig: untyped,
  activityCZJiJin: untyped,
  rmbHuiShou: untyped,
  yuanBaoDuiHuan: untyped,
  tongtian: untyped,
  linggenshenghua,
  linggensuitDic,
  lineage,
  lineageUnionDic,
  crossReward: untyped,
  crossMission: untyped,
  payChallenge: untyped,
  kuafuzhanchang,
  kuafuyijie: untyped,
  zhulingCfgs,
  chongWu,
  fate: untyped,
  fatenum: untyped,
  chouqian: untyped,
  shenbingSuit: untyped,
  qianghuashoujue,
  treasuryCountCfg: untyped,
  activityQiYuCfg: untyped,
  longzhuangSuit: untyped,
  ActJijinDic: untyped,
  huangbanglingCfg,
  xiezhu: untyped,
  unionxuanzhan: untyped,
  yupeiDic,
  crossxuanshangCfg: untyped,
  titanCfg: untyped,
  qilingstoneCfg,
  shenweiCfg,
  shenweiSuit: untyped,
  fabaohecheng,
  fabaokong,
  fabaoattr,
  sbKuangHuan: untyped,
  zhenfa,
  wxsb,
  shenMiStore: untyped,
  tianXuanZhiZi: untyped,
  baotucost: untyped,
  zhuxian: untyped,
  skillawareness,
  skillawarenesssuit: untyped,
  everydaypay: untyped,
  actFreeEquip: untyped,
  menpaiskill,
  faZhenZhuangBeiSuit: untyped,
  taskparameter: untyped,
  shenmo: untyped,
  longhunronghe,
  shenmosuit: untyped,
  longhunsuit,
  runeSuit: untyped,
  hefuxuanshang: untyped,
  fazhenSuit: untyped,
  wxsbSuit: untyped,
  milin: untyped,
  countTreasure: untyped,
  jiutian: untyped,
  bossjifen: untyped,
  cxh,
  tulu,
  tuluReward: untyped,
  landopen4: untyped,
  tianmoTask,
  heaven: untyped,
  diyuReward: untyped,
  activityBenediction: untyped,
  shengjie,
  petSkill,
  petEquip,
  petEquipStreng,
  zuoqi,
  guildConfigs,
  sbkkfFenpei: untyped,
  yaoqianshu,
  caishen: untyped,
  xiuluochengjiulevel: untyped,
  xiuluochengjiu,
  xiuluoduanwei,
  tejiecuilian,
  actRuyiConfigs: untyped,
  zajindan: untyped,
  onefold: untyped,
  pvpladderFightReward: untyped,
  zhuanpanbaodi: untyped,
  weiWangRank,
  paodianCfg: untyped,
  lingzhuangsuitDic,
  valuecardrewardCfg: untyped,
  valuecardCfg: untyped,
  activityMillion: untyped,
  wuxianboss: untyped,
  baoDiZhuanPan: untyped,
  zhenyingbanzhuan,
  libaozixuan: untyped,
  titlelevel,
  freevip: untyped,
  lianti,
  liantibuff: untyped,
  fenghao_fugu,
  ronglianshow: untyped,
  tianguan: untyped,
  tianguanbaoxiang: untyped,
  shenzhuangcollect,
  shenzhuangcollectitem: untyped,
  shengqi,
  shengqishenzhu,
  ronglianconfig: untyped,
  yihuohecheng,
  yihuozhuanhuan: untyped,
  meiritehui: untyped,
  dailypaynew: untyped,
  daysrewards: untyped,
  juexing,
  linglonghuikui: untyped,
  honghuangconfig,
  honghuangtehui,
  honghuangsaodang: untyped,
  mochong,
  mochongtunshicailiao: untyped,
  mochongtunshi,
  shachengbaoku: untyped,
  qiyutask: untyped,
  zhuanshengtype,
  touzinew: untyped,
  zhuanshengnew,
  tongyong,
  linglongtouzi: untyped,
  zhenhunReward,
  zhenhunReward2,
  zhenFaMiJing: untyped,
  fashionSuit,
  firstpay: untyped,
  newlgf: untyped,
  droplimit,
  timeGifg: untyped,
  lfboss: untyped,
  lfbossReward: untyped,
  lfdreamReward: untyped,
  xianshijingxi: untyped,
  kaifumubiao: untyped,
  xiongshoutiaozhan: untyped,
  xiuxingroadcard: untyped,
  xiuxingroad: untyped,
  kuangmaizhengduo: untyped,
  zhuangbeishoubao: untyped,
  zhenhunBuff: untyped,
  guajiReward: untyped,
  lingGenPingFen: untyped,
  lingGenXiLian2,
  lingGenTimes: untyped,
  jiang,
  jiangSum: untyped,
  zhuangbeishenzhu,
  twoCard: untyped,
  dajin: untyped,
  zhuzai,
  choujiang: untyped,
  shilianrenwu: untyped,
  choujiangcost: untyped,
  jueji,
  kuafumonster: untyped,
  luckyReward: untyped,
  shengqi_cuilian,
  baojihaoli: untyped,
  baojihaoli_count: untyped,
  shengqi_cuilian_suit,
  fuliboss,
  zhuanshu_boss: untyped,
  cangbaotu: untyped,
  lingzhuang_gift: untyped,
  jinjie,
  jinjieskill: untyped,
  shouhunlianhun,
  shouhunzhuling,
  xiaoxiaole: untyped,
  jianghun_cuiling,
  equip_juexing_suit,
  xianlingmijing,
  jianghun_cuiling_suit,
  longhun,
  guanming: untyped,
  lianyaohu,
  lianyaohu_item,
  shengzhuang: untyped,
  patrolMap,
  patrolMaps: untyped,
  qirifengshen: untyped,
  qirifengshen_task: untyped,
  chuangong,
  zstj: untyped,
  wuxianhongbao: untyped,
  fuxi,
  fuxitaozhuang,
  mingwen: untyped,
  mingwenByItemId,
  tehuileiji: untyped,
  wabao: untyped,
  wabaobox: untyped,
  mianfeileichong: untyped,
  hunhuan_goals: untyped,
  zhanlingGrade: untyped,
  zhanlingReward: untyped,
  bullet,
};

/** A configuration table: rows by id. */
export type Table<Row> = Record<number | string, Row>;

export type TableName = keyof typeof tables;
export type RowOf<Name extends TableName> = ValueOf<(typeof tables)[Name]>;
export type Tables = { [Name in TableName]: Table<RowOf<Name>> };
