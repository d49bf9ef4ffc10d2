/*
 * Gathers the row shapes into one object and derives from it, at compile time, the names of the
 * configuration tables and the types of their rows. A key is a table's name, and its value
 * describes what stands under one id: a record, a plain text as in `lang`, or a `list` or `dict`
 * where an id has several records. Tables with rows of the same form share a shape, as `mapnpc`
 * and `mapnpc2` do, so a change to that shape reaches both. `RowOf` takes the type out of a shape,
 * and `Tables` applies it to the whole set.
 */
import { actFreeEquip } from './rows/actFreeEquip';
import { activebuttons } from './rows/activebuttons';
import { activityBenediction } from './rows/activityBenediction';
import { activityCZJiJin } from './rows/activityCZJiJin';
import { activitygoals } from './rows/activitygoals';
import { activitylandopen } from './rows/activitylandopen';
import { activityLongZhu } from './rows/activityLongZhu';
import { activityMillion } from './rows/activityMillion';
import { activityranks } from './rows/activityranks';
import { activitys } from './rows/activitys';
import { activitytouzi } from './rows/activitytouzi';
import { activityxunbaomap } from './rows/activityxunbaomap';
import { ActJijinDic } from './rows/ActJijinDic';
import { actRuyiConfigs } from './rows/actRuyiConfigs';
import { announce } from './rows/announce';
import { attribute_score } from './rows/attribute_score';
import { baoDiZhuanPan } from './rows/baoDiZhuanPan';
import { baojihaoli } from './rows/baojihaoli';
import { baojihaoli_count } from './rows/baojihaoli_count';
import { baotucost } from './rows/baotucost';
import { biaoche } from './rows/biaoche';
import { binggongbaozang } from './rows/binggongbaozang';
import { binggongbaozangGoal } from './rows/binggongbaozangGoal';
import { biqiReward } from './rows/biqiReward';
import { bossjifen } from './rows/bossjifen';
import { bossTiaoZhan } from './rows/bossTiaoZhan';
import { box } from './rows/box';
import { buff } from './rows/buff';
import { buffchoose } from './rows/buffchoose';
import { bufferEffects } from './rows/bufferEffects';
import { bullet } from './rows/bullet';
import { caishen } from './rows/caishen';
import { cangbaotu } from './rows/cangbaotu';
import { chongWu } from './rows/chongWu';
import { choujiang } from './rows/choujiang';
import { choujiangcost } from './rows/choujiangcost';
import { chouqian } from './rows/chouqian';
import { chuangong } from './rows/chuangong';
import { compound, compound_id } from './rows/compound';
import { compound2 } from './rows/compound2';
import { conditions } from './rows/conditions';
import { countTreasure } from './rows/countTreasure';
import { cover } from './rows/cover';
import { crossMission } from './rows/crossMission';
import { crossReward } from './rows/crossReward';
import { cuiticfgs } from './rows/cuiticfgs';
import { cuitiDanYaocfgs } from './rows/cuitiDanYaocfgs';
import { cuitiPoint } from './rows/cuitiPoint';
import { cxh } from './rows/cxh';
import { dailyActivityShow } from './rows/dailyActivityShow';
import { dailyActivityTime } from './rows/dailyActivityTime';
import { dailypay } from './rows/dailypay';
import { dailypaynew } from './rows/dailypaynew';
import { dailyReward } from './rows/dailyReward';
import { dailytask } from './rows/dailytask';
import { dajin } from './rows/dajin';
import { daysrewards } from './rows/daysrewards';
import { deliver } from './rows/deliver';
import { diyuReward } from './rows/diyuReward';
import { droplimit } from './rows/droplimit';
import { duplicate } from './rows/duplicate';
import { effect } from './rows/effect';
import { equip_juexing_suit } from './rows/equip_juexing_suit';
import { equipDuanzao } from './rows/equipDuanzao';
import { equipsuit } from './rows/equipsuit';
import { everydaypay } from './rows/everydaypay';
import { fabaoattr } from './rows/fabaoattr';
import { fabaohecheng } from './rows/fabaohecheng';
import { fabaokong } from './rows/fabaokong';
import { fashionSuit } from './rows/fashionSuit';
import { fate } from './rows/fate';
import { fatenum } from './rows/fatenum';
import { fenghao } from './rows/fenghao';
import { fenghao_fugu } from './rows/fenghao_fugu';
import { firstpay } from './rows/firstpay';
import { fortreasureCost } from './rows/fortreasureCost';
import { fortreasures } from './rows/fortreasures';
import { freevip } from './rows/freevip';
import { fuliboss } from './rows/fuliboss';
import { fuliwheel } from './rows/fuliwheel';
import { fuliwheelNew } from './rows/fuliwheelNew';
import { fuxi } from './rows/fuxi';
import { fuxitaozhuang } from './rows/fuxitaozhuang';
import { global } from './rows/global';
import { goals } from './rows/goals';
import { guajiReward } from './rows/guajiReward';
import { guanming } from './rows/guanming';
import { guideCfg } from './rows/guideCfg';
import { guideStepCfg } from './rows/guideStepCfg';
import { guildConfigs } from './rows/guildConfigs';
import { heaven } from './rows/heaven';
import { guwu } from './rows/guwu';
import { hefuxuanshang } from './rows/hefuxuanshang';
import { honghuangconfig } from './rows/honghuangconfig';
import { honghuangsaodang } from './rows/honghuangsaodang';
import { honghuangtehui } from './rows/honghuangtehui';
import { huangbanglingCfg } from './rows/huangbanglingCfg';
import { huasheng } from './rows/huasheng';
import { huishou } from './rows/huishou';
import { huishouQuanFu } from './rows/huishouQuanFu';
import { hunhuan_goals } from './rows/hunhuan_goals';
import { item } from './rows/item';
import { jiang } from './rows/jiang';
import { jianghun_cuiling } from './rows/jianghun_cuiling';
import { jianghun_cuiling_suit } from './rows/jianghun_cuiling_suit';
import { jindutime } from './rows/jindutime';
import { jinjie } from './rows/jinjie';
import { jiutian } from './rows/jiutian';
import { jueji } from './rows/jueji';
import { juexing } from './rows/juexing';
import { kaifumubiao } from './rows/kaifumubiao';
import { killVip } from './rows/killVip';
import { kuafuduoqiJiangli } from './rows/kuafuduoqiJiangli';
import { kuafuduoqiNpc } from './rows/kuafuduoqiNpc';
import { kuafumonster } from './rows/kuafumonster';
import { kuafuyijie } from './rows/kuafuyijie';
import { kuafuzhanchang } from './rows/kuafuzhanchang';
import { kuangmaizhengduo } from './rows/kuangmaizhengduo';
import { landopen4 } from './rows/landopen4';
import { lfboss } from './rows/lfboss';
import { lfbossReward } from './rows/lfbossReward';
import { lfdreamReward } from './rows/lfdreamReward';
import { liangongfang } from './rows/liangongfang';
import { lianti } from './rows/lianti';
import { liantibuff } from './rows/liantibuff';
import { lianyaohu } from './rows/lianyaohu';
import { lianyaohu_item } from './rows/lianyaohu_item';
import { libaozixuan } from './rows/libaozixuan';
import { lineage } from './rows/lineage';
import { lineageUnionDic } from './rows/lineageUnionDic';
import { lingGenPingFen } from './rows/lingGenPingFen';
import { linggenshenghua } from './rows/linggenshenghua';
import { linggensuitDic } from './rows/linggensuitDic';
import { linggentianming } from './rows/linggentianming';
import { linggentianmingGoal } from './rows/linggentianmingGoal';
import { lingGenXiLian2 } from './rows/lingGenXiLian2';
import { linglonghuikui } from './rows/linglonghuikui';
import { linglongtouzi } from './rows/linglongtouzi';
import { lingzhuang_gift } from './rows/lingzhuang_gift';
import { lingzhuangsuitDic } from './rows/lingzhuangsuitDic';
import { longhun } from './rows/longhun';
import { longhunronghe } from './rows/longhunronghe';
import { longhunsuit } from './rows/longhunsuit';
import { luckyReward } from './rows/luckyReward';
import { m_spbox } from './rows/m_spbox';
import { map } from './rows/map';
import { mapnpc } from './rows/mapnpc';
import { mapPlay } from './rows/mapPlay';
import { master } from './rows/master';
import { mastershow } from './rows/mastershow';
import { meiritehui } from './rows/meiritehui';
import { mengzhuling } from './rows/mengzhuling';
import { menpaiskill } from './rows/menpaiskill';
import { mianfeileichong } from './rows/mianfeileichong';
import { milin } from './rows/milin';
import { mingwenByItemId } from './rows/mingwenByItemId';
import { minimap } from './rows/minimap';
import { mochong } from './rows/mochong';
import { mochongtunshi } from './rows/mochongtunshi';
import { mochongtunshicailiao } from './rows/mochongtunshicailiao';
import { mongen } from './rows/mongen';
import { monster } from './rows/monster';
import { monsterWave } from './rows/monsterWave';
import { newlgf } from './rows/newlgf';
import { npc } from './rows/npc';
import { onefold } from './rows/onefold';
import { onlineTime } from './rows/onlineTime';
import { open_level } from './rows/open_level';
import { paimai } from './rows/paimai';
import { paodianCfg } from './rows/paodianCfg';
import { patrolMap, patrolMaps } from './rows/patrolMap';
import { payChallenge } from './rows/payChallenge';
import { petEquip } from './rows/petEquip';
import { petEquipStreng } from './rows/petEquipStreng';
import { petSkill } from './rows/petSkill';
import { pickup, pickup_id } from './rows/pickup';
import { platformbonus } from './rows/platformbonus';
import { purchase } from './rows/purchase';
import { pvpladderRankReward } from './rows/pvpladderRankReward';
import { qianghuashoujue } from './rows/qianghuashoujue';
import { qilingstoneCfg } from './rows/qilingstoneCfg';
import { qirifengshen } from './rows/qirifengshen';
import { qirifengshen_task } from './rows/qirifengshen_task';
import { qiyutask } from './rows/qiyutask';
import { quicksynthesis } from './rows/quicksynthesis';
import { recharge } from './rows/recharge';
import { rmbHuiShou } from './rows/rmbHuiShou';
import { ronglianconfig } from './rows/ronglianconfig';
import { ronglianshow } from './rows/ronglianshow';
import { runeSuit } from './rows/runeSuit';
import { sbkkfFenpei } from './rows/sbkkfFenpei';
import { sbkkfRewardPoint } from './rows/sbkkfRewardPoint';
import { sbkRewardpoint } from './rows/sbkRewardpoint';
import { sbKuangHuan } from './rows/sbKuangHuan';
import { sevenreward } from './rows/sevenreward';
import { shachengbaoku } from './rows/shachengbaoku';
import { shaChengJuanXian } from './rows/shaChengJuanXian';
import { shengjie } from './rows/shengjie';
import { shengqi } from './rows/shengqi';
import { shengqi_cuilian } from './rows/shengqi_cuilian';
import { shengqi_cuilian_suit } from './rows/shengqi_cuilian_suit';
import { shengzhuang } from './rows/shengzhuang';
import { shengqishenzhu } from './rows/shengqishenzhu';
import { shenMiStore } from './rows/shenMiStore';
import { shenmo } from './rows/shenmo';
import { shenmosuit } from './rows/shenmosuit';
import { shenweiCfg } from './rows/shenweiCfg';
import { shenzhuangcollect } from './rows/shenzhuangcollect';
import { shenzhuangcollectitem } from './rows/shenzhuangcollectitem';
import { shilianrenwu } from './rows/shilianrenwu';
import { shouhunlianhun } from './rows/shouhunlianhun';
import { shouhunzhuling } from './rows/shouhunzhuling';
import { sjboss } from './rows/sjboss';
import { skill } from './rows/skill';
import { skillawareness } from './rows/skillawareness';
import { skillawarenesssuit } from './rows/skillawarenesssuit';
import { skillEffects } from './rows/skillEffects';
import { skills_condition } from './rows/skills_condition';
import { store } from './rows/store';
import { storeClass } from './rows/storeClass';
import { stronger } from './rows/stronger';
import { supervip } from './rows/supervip';
import { symbol } from './rows/symbol';
import { task } from './rows/task';
import { taskguide } from './rows/taskguide';
import { taskparameter } from './rows/taskparameter';
import { taskRecommend } from './rows/taskRecommend';
import { tehuileiji } from './rows/tehuileiji';
import { tejiecuilian } from './rows/tejiecuilian';
import { textstyle } from './rows/textstyle';
import { tianguan } from './rows/tianguan';
import { tianguanbaoxiang } from './rows/tianguanbaoxiang';
import { tianmoTask } from './rows/tianmoTask';
import { tianXuanZhiZi } from './rows/tianXuanZhiZi';
import { timeGifg } from './rows/timeGifg';
import { tipsBox } from './rows/tipsBox';
import { titanCfg } from './rows/titanCfg';
import { title } from './rows/title';
import { titlelevel } from './rows/titlelevel';
import { tongtian } from './rows/tongtian';
import { tongyong } from './rows/tongyong';
import { touzinew } from './rows/touzinew';
import { treasureProbability } from './rows/treasureProbability';
import { treasuryBonus } from './rows/treasuryBonus';
import { treasuryCost } from './rows/treasuryCost';
import { treasuryCountCfg } from './rows/treasuryCountCfg';
import { treasuryReward } from './rows/treasuryReward';
import { tulu } from './rows/tulu';
import { tuluReward } from './rows/tuluReward';
import { twoCard } from './rows/twoCard';
import { union } from './rows/union';
import { valuecardCfg } from './rows/valuecardCfg';
import { valuecardrewardCfg } from './rows/valuecardrewardCfg';
import { wabao } from './rows/wabao';
import { wabaobox } from './rows/wabaobox';
import { wayGeter } from './rows/wayGeter';
import { weiWangRank } from './rows/weiWangRank';
import { wuxianboss } from './rows/wuxianboss';
import { wuxianhongbao } from './rows/wuxianhongbao';
import { wxsb } from './rows/wxsb';
import { wxsbSuit } from './rows/wxsbSuit';
import { xiakeConfig } from './rows/xiakeConfig';
import { xiaketaskConfig } from './rows/xiaketaskConfig';
import { xialvShenYuanSuit } from './rows/xialvShenYuanSuit';
import { xianlingmijing } from './rows/xianlingmijing';
import { xianshijingxi } from './rows/xianshijingxi';
import { xiaoxiaole } from './rows/xiaoxiaole';
import { xinfa } from './rows/xinfa';
import { xinfa2, xinfa2cfg } from './rows/xinfa2';
import { xinfa2Suit } from './rows/xinfa2Suit';
import { xinfacfg } from './rows/xinfacfg';
import { xinfaSuit } from './rows/xinfaSuit';
import { xiongshoutiaozhan } from './rows/xiongshoutiaozhan';
import { xiuluochengjiu } from './rows/xiuluochengjiu';
import { xiuluochengjiulevel } from './rows/xiuluochengjiulevel';
import { xiuluoduanwei } from './rows/xiuluoduanwei';
import { xiuluoxunzhang } from './rows/xiuluoxunzhang';
import { xiuxingroad } from './rows/xiuxingroad';
import { xiuxingroadcard } from './rows/xiuxingroadcard';
import { xuanShang } from './rows/xuanShang';
import { xunbaoAct } from './rows/xunbaoAct';
import { yaoqianshu } from './rows/yaoqianshu';
import { yihuohecheng } from './rows/yihuohecheng';
import { yihuozhuanhuan } from './rows/yihuozhuanhuan';
import { yuanBaoDuiHuan } from './rows/yuanBaoDuiHuan';
import { yupeiDic } from './rows/yupeiDic';
import { zajindan } from './rows/zajindan';
import { zhanlingGrade } from './rows/zhanlingGrade';
import { zhanlingReward } from './rows/zhanlingReward';
import { zhenfa } from './rows/zhenfa';
import { zhenFaMiJing } from './rows/zhenFaMiJing';
import { zhenhunBuff } from './rows/zhenhunBuff';
import { zhenhunReward } from './rows/zhenhunReward';
import { zhenhunReward2 } from './rows/zhenhunReward2';
import { zhenyingbanzhuan } from './rows/zhenyingbanzhuan';
import { zhuangbeishenzhu } from './rows/zhuangbeishenzhu';
import { zhuangbeishoubao } from './rows/zhuangbeishoubao';
import { zhuanpanbaodi } from './rows/zhuanpanbaodi';
import { zhuansheng } from './rows/zhuansheng';
import { zhuanshengnew } from './rows/zhuanshengnew';
import { zhuanshengtype } from './rows/zhuanshengtype';
import { zhuanshu_boss } from './rows/zhuanshu_boss';
import { zhulingCfgs } from './rows/zhulingCfgs';
import { zhuzai } from './rows/zhuzai';
import { zn } from './rows/zn';
import { zstj } from './rows/zstj';
import { zuoqi } from './rows/zuoqi';
import { text, untyped, type ValueOf } from './shapes';

/** The configuration tables by their field in `cm`, with the shape of a row. One line a table, by its name. */
export const tables = {
  actFreeEquip,
  activebuttons,
  activityBenediction,
  activityCZJiJin,
  activitygoals,
  activitylandopen,
  activityLongZhu,
  activityMillion,
  activityQiYuCfg: activityCZJiJin,
  activityQiyue: untyped,
  activityranks,
  activitys,
  activitytouzi,
  activityxunbaomap,
  ActJijinDic,
  actRuyiConfigs,
  announce,
  attribute_score,
  baoDiZhuanPan,
  baojihaoli,
  baojihaoli_count,
  baotucost,
  biaoche,
  binggongbaozang,
  binggongbaozangGoal,
  biqiReward,
  bossjifen,
  bossTiaoZhan,
  box,
  buff,
  buffchoose,
  bufferEffects,
  bullet,
  caishen,
  cangbaotu,
  chongWu,
  choujiang,
  choujiangcost,
  chouqian,
  chuangong,
  compound,
  compound2,
  compound_id,
  conditions,
  countTreasure,
  cover,
  crossMission,
  crossReward,
  crossxuanshangCfg: untyped,
  cuiticfgs,
  cuitiDanYaocfgs,
  cuitiPoint,
  cxh,
  dailyActivityShow,
  dailyActivityTime,
  dailypay,
  dailypaynew,
  dailyReward,
  dailytask,
  dajin,
  damage: untyped,
  daysrewards,
  deliver,
  deliverbynpc: untyped,
  dial: untyped,
  diyuReward,
  droplimit,
  duplicate,
  effect,
  equip_juexing_suit,
  equipDuanzao,
  equipsuit,
  event: untyped,
  everydaypay,
  fabaoattr,
  fabaohecheng,
  fabaokong,
  fashionSuit,
  fate,
  fatenum,
  fazhenSuit: untyped,
  faZhenZhuangBeiSuit: untyped,
  fenghao,
  fenghao_fugu,
  firstpay,
  fortreasureCost,
  fortreasures,
  freevip,
  fuliboss,
  fuliwheel,
  fuliwheelNew,
  fuxi,
  fuxitaozhuang,
  gameactive: untyped,
  global,
  goals,
  guajiReward,
  guanming,
  guideCfg,
  guideStepCfg,
  guildConfigs,
  guwu,
  heaven,
  hefuxuanshang,
  honghuangconfig,
  honghuangsaodang,
  honghuangtehui,
  huangbanglingCfg,
  huasheng,
  huishou,
  huishouQuanFu,
  hunhuan_goals,
  iconLinker: untyped,
  item,
  jiang,
  jianghun_cuiling,
  jianghun_cuiling_suit,
  jiangSum: untyped,
  jindutime,
  jinjie,
  jinjieskill: untyped,
  jiutian,
  jueji,
  juexing,
  kaifumubiao,
  killVip,
  kuafuduoqiJiangli,
  kuafuduoqiNpc,
  kuafumonster,
  kuafuyijie,
  kuafuzhanchang,
  kuangmaizhengduo,
  landopen4,
  lang: text,
  lfboss,
  lfbossReward,
  lfdreamReward,
  liangongfang,
  lianti,
  liantibuff,
  lianyaohu,
  lianyaohu_item,
  libaozixuan,
  lineage,
  lineageUnionDic,
  lingGenPingFen,
  linggenshenghua,
  linggensuitDic,
  linggentianming,
  linggentianmingGoal,
  lingGenTimes: untyped,
  lingGenXiLian2,
  linglonghuikui,
  linglongtouzi,
  lingnengSuit: untyped,
  lingzhuang_gift,
  lingzhuangsuitDic,
  longhun,
  longhunronghe,
  longhunsuit,
  longzhuangSuit: untyped,
  luckyReward,
  m_spbox,
  m_spreward: untyped,
  map,
  mapnpc,
  mapnpc2: mapnpc,
  mapPlay,
  master,
  mastershow,
  meiritehui,
  mengzhuling,
  menpaiskill,
  mianfeileichong,
  milin,
  mingwen: untyped,
  mingwenByItemId,
  mini_modelInfo: untyped,
  minimap,
  mochong,
  mochongtunshi,
  mochongtunshicailiao,
  modelInfo: untyped,
  mongen,
  mongenSpecial: mongen,
  monster,
  monstersay: untyped,
  monsterSkillEffects: skillEffects,
  monsterWave,
  newlgf,
  npc,
  onefold,
  onlineTime,
  open_level,
  paimai,
  paimaiSystem: untyped,
  paodianCfg,
  patrolMap,
  patrolMaps,
  payChallenge,
  petEquip,
  petEquipStreng,
  petSkill,
  pickup,
  pickup_id,
  platformbonus,
  platformtitle: untyped,
  purchase,
  pvpladderFightReward: untyped,
  pvpladderRank: untyped,
  pvpladderRankReward,
  qianghuashoujue,
  qilingstoneCfg,
  qirifengshen,
  qirifengshen_task,
  qiyutask,
  quicksynthesis,
  recharge,
  rmbHuiShou,
  ronglianconfig,
  ronglianshow,
  runeSuit,
  sbkkfFenpei,
  sbkkfRewardPoint,
  sbkRewardperson: untyped,
  sbkRewardpoint,
  sbKuangHuan,
  sevengoal: untyped,
  sevenreward,
  shachengbaoku,
  shaChengJuanXian,
  shenbingSuit: untyped,
  shengjie,
  shengqi,
  shengqi_cuilian,
  shengqi_cuilian_suit,
  shengqishenzhu,
  shengzhuang,
  shenMiStore,
  shenmo,
  shenmosuit,
  shenweiCfg,
  shenweiSuit: untyped,
  shenzhuangcollect,
  shenzhuangcollectitem,
  shilianrenwu,
  shouhunlianhun,
  shouhunzhuling,
  sjboss,
  skill,
  skillawareness,
  skillawarenesssuit,
  skillEffects,
  skills_condition,
  soundnormal: untyped,
  stageeffect: untyped,
  store,
  storeClass,
  stronger,
  supervip,
  symbol,
  sysevents: untyped,
  task,
  taskguide,
  taskparameter,
  taskRecommend,
  tehuileiji,
  tejiecuilian,
  tejieSuit: untyped,
  textstyle,
  textstyle2: textstyle,
  tianguan,
  tianguanbaoxiang,
  tianmoTask,
  tianXuanZhiZi,
  timeGifg,
  tipsBox,
  titanCfg,
  title,
  titlelevel,
  tongtian,
  tongyong,
  touzinew,
  treasureProbability,
  treasuryBonus,
  treasuryCost,
  treasuryCountCfg,
  treasuryReward,
  tulu,
  tuluReward,
  twoCard,
  union,
  unionxuanzhan: untyped,
  valuecardCfg,
  valuecardrewardCfg,
  wabao,
  wabaobox,
  wayGeter,
  wayGeter1: wayGeter,
  weiWangRank,
  wuxianboss,
  wuxianhongbao,
  wxsb,
  wxsbSuit,
  xiakeConfig,
  xiaketaskConfig,
  xialvShenYuanSuit,
  xianlingmijing,
  xianshijingxi,
  xiaoxiaole,
  xiezhu: untyped,
  xinfa,
  xinfa2,
  xinfa2cfg,
  xinfa2Suit,
  xinfacfg,
  xinfaSuit,
  xiongshoutiaozhan,
  xiuluochengjiu,
  xiuluochengjiulevel,
  xiuluoduanwei,
  xiuluoxunzhang,
  xiuxingroad,
  xiuxingroadcard,
  xuanShang,
  xunbaoAct,
  xydial: untyped,
  yaoqianshu,
  yihuohecheng,
  yihuozhuanhuan,
  yuanBaoDuiHuan,
  yupeiDic,
  zajindan,
  zhanlingGrade,
  zhanlingReward,
  zhenfa,
  zhenFaMiJing,
  zhenhunBuff,
  zhenhunReward,
  zhenhunReward2,
  zhenyingbanzhuan,
  zhuangbeishenzhu,
  zhuangbeishoubao,
  zhuanpanbaodi,
  zhuansheng,
  zhuanshengnew,
  zhuanshengtype,
  zhuanshu_boss,
  zhulingCfgs,
  zhuxian: untyped,
  zhuzai,
  zn,
  zstj,
  zuoqi,
};

/** A configuration table: rows by id. */
export type Table<Row> = Record<number | string, Row>;

/**
 * The union of the literal keys of `tables`, so a new entry there extends it and a misspelled name
 * fails to compile. This rests on `tables` having no type annotation: declared as a
 * `Record<string, Shape>`, it would accept any string here, and the row types below would be lost
 * with the names.
 */
export type TableName = keyof typeof tables;
/**
 * What one id of the named table holds, found by inferring `T` from its `Shape<T>`. For
 * `yuanBaoDuiHuan` the columns `int`, `conditions` and `int` give `{ id: number; condition:
 * string; yuanbaomax: number }`, because joined ids stay a text. For `zajindan`, whose shape is a
 * `list`, it is an array of records and not one record. An `untyped` table gives `unknown`, so
 * code must narrow or cast a row before it can read a column; giving the table a shape of its own
 * removes that need. With a union of names the result is the union of their rows.
 */
export type RowOf<Name extends TableName> = ValueOf<(typeof tables)[Name]>;
/**
 * The type of the whole set, with two steps to a row: first the table's name, then the id. Mapping
 * over the names keeps each table tied to its own row type, so `Tables['lang']` holds texts while
 * `Tables['zajindan']` holds arrays of records; a single `Table` of all row types would lose that
 * tie. It is a type only: data that is cast to it is not compared with the shapes at run time, and
 * a source that departs from its shape would not be noticed here.
 */
export type Tables = { [Name in TableName]: Table<RowOf<Name>> };
