import { AnglerData } from './angler/AnglerData';
import { PlayerData } from './player/PlayerData';
import { BagData } from './bag/BagData';
import { TaskData } from './core/TaskData';
import { SkillData } from './core/SkillData';
import { StoreData } from './core/StoreData';
import { SettingData } from './core/SettingData';
import { CountData } from './core/CountData';
import { InstanceData } from './core/InstanceData';
import { FuliData } from './core/FuliData';
import { FameData } from './core/FameData';
import { FcmData } from './core/FcmData';
import { ForgeData } from './core/ForgeData';
import { CureData } from './core/CureData';
import { GuajiData } from './core/GuajiData';
import { NewGuajiData } from './core/NewGuajiData';
import { InsureData } from './core/InsureData';
import { LiLianData } from './core/LiLianData';
import { PrivilegeData } from './core/PrivilegeData';
import { EmailData } from './core/EmailData';
import { FriendData } from './core/FriendData';
import { AsuramData } from './core/AsuramData';
import { DiyuzhiluData } from './core/DiyuzhiluData';
import { FuncOpenData } from './core/FuncOpenData';
import { QiYuTaskData } from './core/QiYuTaskData';
import { ShenbingData } from './core/ShenbingData';
import { ActivityLuckyRouletteData } from './core/ActivityLuckyRouletteData';
import { AutoPatrolData } from './core/AutoPatrolData';
import { CuiTiData } from './body/CuiTiData';
import { HuaShengData } from './body/HuaShengData';
import { LiantiData } from './body/LiantiData';
import { ShenMoData } from './body/ShenMoData';
import { ShenWeiData } from './body/ShenWeiData';
import { EquipJueXingData } from './equipment/EquipJueXingData';
import { FuXiData } from './equipment/FuXiData';
import { JuejiData } from './equipment/JuejiData';
import { LongZhuangData } from './equipment/LongZhuangData';
import { MagicWeaponData } from './equipment/MagicWeaponData';
import { MingWenData } from './equipment/MingWenData';
import { ShenZhuangCollectData } from './equipment/ShenZhuangCollectData';
import { ShenZhuData } from './equipment/ShenZhuData';
import { ShiZhuangDunPaiUpData } from './equipment/ShiZhuangDunPaiUpData';
import { ZhuangBeiShenZhuData } from './equipment/ZhuangBeiShenZhuData';
import { ZhuLingData } from './equipment/ZhuLingData';
import { ZhenFaData } from './formations/ZhenFaData';
import { ZhenFaData2 } from './formations/ZhenFaData2';
import { TuLuData } from './honours/TuLuData';
import { XiuluoxunzhangData } from './honours/XiuluoxunzhangData';
import { YuPeiData } from './honours/YuPeiData';
import { OnlineData } from './OnlineData';
import { ChongWuData } from './pets/ChongWuData';
import { ChongWuEquipData } from './pets/ChongWuEquipData';
import { LianYaoHuData } from './pets/LianYaoHuData';
import { MoChongData } from './pets/MoChongData';
import { ShouJueData } from './pets/ShouJueData';
import { ZuoQiData } from './pets/ZuoQiData';
import { ZhuanShengData } from './rebirth/ZhuanShengData';
import { ShengQiData } from './relics/ShengQiData';
import { ShengQiOtherData } from './relics/ShengQiOtherData';
import { StrangeFireData } from './relics/StrangeFireData';
import { XinfaData } from './relics/XinfaData';
import { ServerData } from './ServerData';
import { InheritData } from './skills/InheritData';
import { SectSkillData } from './skills/SectSkillData';
import { SkillJinJieData } from './skills/SkillJinJieData';
import { Xinfa2Data } from './skills/Xinfa2Data';
import { ChouQianData } from './souls/ChouQianData';
import { JianghunData } from './souls/JianghunData';
import { LinggenShengHuaData } from './souls/LinggenShengHuaData';
import { LinggentianmingData } from './souls/LinggentianmingData';
import { LongHunData } from './souls/LongHunData';
import { TianMingData } from './souls/TianMingData';
import { ChatData } from './social/ChatData';
import { GroupData } from './social/GroupData';
import { TradeData } from './social/TradeData';
import { UnionData } from './guild/UnionData';
import { UnionBaoDiData } from './guild/UnionBaoDiData';
import { CrossunionoccupyData } from './guild/CrossunionoccupyData';
import { KuafuSbkData } from './guild/KuafuSbkData';
import { ZhenYingData } from './guild/ZhenYingData';
import { WeiWangData } from './guild/WeiWangData';
import { BossData } from './boss/BossData';
import { BossChallengeData } from './boss/BossChallengeData';
import { XuanShangData } from './boss/XuanShangData';
import { HuangbangLingData } from './boss/HuangbangLingData';
import { KuafuData } from './boss/KuafuData';
import { HongHuangData } from './wild/HongHuangData';
import { HonourBattleData } from './battles/HonourBattleData';
import { XiuLuoAchievementData } from './battles/XiuLuoAchievementData';
import { NestData } from './battles/NestData';
import { JiuTianData } from './battles/JiuTianData';
import { TongTianRoadData } from './towers/TongTianRoadData';
import { ZhenFaMiJingData } from './towers/ZhenFaMiJingData';
import { TianGuanData } from './towers/TianGuanData';
import { TianMoData } from './towers/TianMoData';
import { XiongShouTiaoZhanData } from './towers/XiongShouTiaoZhanData';
import { YaBiaoData } from './trips/YaBiaoData';
import { CangBaoTuData } from './trips/CangBaoTuData';
import { IceTreasureData } from './trips/IceTreasureData';
import { PaimaiData } from './trips/PaimaiData';
import { ActivityData } from './activity/ActivityData';
import { RechargeData } from './recharge/RechargeData';
import { TouziData } from './recharge/TouziData';
import { LinglongtouziData } from './recharge/LinglongtouziData';
import { NewTouziData } from './recharge/NewTouziData';
import { XunBaoData } from './hunts/XunBaoData';
import { YaoqianshuData } from './events/YaoqianshuData';
import { OperData } from './events/OperData';
import { FreeVipData } from './events/FreeVipData';
import { GoalVipData } from './events/GoalVipData';
import { HongbaoData } from './events/HongbaoData';
import { LongHunZhanLingData } from './events/LongHunZhanLingData';
import { QuestionData } from './events/QuestionData';
import { ShenBingChengData } from './events/ShenBingChengData';
import { ShengqiActivityData } from './events/ShengqiActivityData';
import { TimeGiftData } from './events/TimeGiftData';
import { XiaKeData } from './events/XiaKeData';
import { ZanZhuData } from './events/ZanZhuData';
import { SheepData } from './events/SheepData';
import { WuXianHongBaoData } from './events/WuXianHongBaoData';
import { InfiniteredpacketData } from './events/InfiniteredpacketData';
import { ArpgInstanceData } from './world/ArpgInstanceData';
import { MapData } from './world/MapData';

/** The game-data objects, made in this order at every login. One line an object. */
export const dataTable = {
  serv: ServerData,
  online: OnlineData,
  player: PlayerData,
  bag: BagData,
  angler: AnglerData,
  task: TaskData,
  skill: SkillData,
  store: StoreData,
  setting: SettingData,
  countData: CountData,
  inst: InstanceData,
  fuli: FuliData,
  fame: FameData,
  fcm: FcmData,
  forge: ForgeData,
  cure: CureData,
  guaji: GuajiData,
  newGuaji: NewGuajiData,
  insure: InsureData,
  lilian: LiLianData,
  privilege: PrivilegeData,
  email: EmailData,
  friend: FriendData,
  asuram: AsuramData,
  diyuzhilu: DiyuzhiluData,
  funcopen: FuncOpenData,
  qiyutask: QiYuTaskData,
  shenbing: ShenbingData,
  luckyRoulerre: ActivityLuckyRouletteData,
  autopatrol: AutoPatrolData,
  cuitiData: CuiTiData,
  liantiData: LiantiData,
  huasheng: HuaShengData,
  shenwei: ShenWeiData,
  shenmo: ShenMoData,
  equipJuexing: EquipJueXingData,
  fuxiData: FuXiData,
  jueji: JuejiData,
  magicweapon: MagicWeaponData,
  mingwenData: MingWenData,
  shenzhudata: ShenZhuData,
  zhuangbeishenzhuData: ZhuangBeiShenZhuData,
  longzhuangdata: LongZhuangData,
  zhulingdata: ZhuLingData,
  shenzhuangcollect: ShenZhuangCollectData,
  shizhuangdunpaiup: ShiZhuangDunPaiUpData,
  chongWu: ChongWuData,
  chongWuEquip: ChongWuEquipData,
  mochong: MoChongData,
  lianyaohuData: LianYaoHuData,
  zuoqi: ZuoQiData,
  shouJue: ShouJueData,
  jianghunData: JianghunData,
  longHunData: LongHunData,
  linggentianmingData: LinggentianmingData,
  linggenshenghua: LinggenShengHuaData,
  tianming: TianMingData,
  chouqian: ChouQianData,
  inherit: InheritData,
  sectSkill: SectSkillData,
  xinfa2: Xinfa2Data,
  skillJinJieData: SkillJinJieData,
  shengqi: ShengQiData,
  shengqiOther: ShengQiOtherData,
  xinfa: XinfaData,
  strangeFireData: StrangeFireData,
  zhuansheng: ZhuanShengData,
  zhenfa: ZhenFaData,
  zhenfa2: ZhenFaData2,
  tulu: TuLuData,
  xiuluoxunzhang: XiuluoxunzhangData,
  yupeiData: YuPeiData,
  chat: ChatData,
  group: GroupData,
  trade: TradeData,
  union: UnionData,
  baodi: UnionBaoDiData,
  crossunionoccupy: CrossunionoccupyData,
  kuafusbk: KuafuSbkData,
  zhenying: ZhenYingData,
  weiwang: WeiWangData,
  boss: BossData,
  bossChallengeData: BossChallengeData,
  xuanShang: XuanShangData,
  huangbangling: HuangbangLingData,
  kuafu: KuafuData,
  honghuang: HongHuangData,
  honourbattle: HonourBattleData,
  xiuLuoAchievement: XiuLuoAchievementData,
  nest: NestData,
  jiutian: JiuTianData,
  tongtianroad: TongTianRoadData,
  zhenfamijing: ZhenFaMiJingData,
  tianguanData: TianGuanData,
  tianmo: TianMoData,
  xiongshou: XiongShouTiaoZhanData,
  yabiao: YaBiaoData,
  cangbaotu: CangBaoTuData,
  iceTreasure: IceTreasureData,
  paimai: PaimaiData,
  activity: ActivityData,
  recharge: RechargeData,
  touziData: TouziData,
  linglongtouziData: LinglongtouziData,
  newTouziData: NewTouziData,
  xunbao: XunBaoData,
  yaoqianshu: YaoqianshuData,
  operData: OperData,
  freeVipData: FreeVipData,
  goalVipData: GoalVipData,
  hongbao: HongbaoData,
  longHunZhanLing: LongHunZhanLingData,
  question: QuestionData,
  shenBingCheng: ShenBingChengData,
  shengqiActivityData: ShengqiActivityData,
  timeGift: TimeGiftData,
  xiakeData: XiaKeData,
  zanZhu: ZanZhuData,
  sheep: SheepData,
  wuxianhongbao: WuXianHongBaoData,
  map: MapData,
  arpgInst: ArpgInstanceData,
  infiniteredpacketData: InfiniteredpacketData,
} satisfies Record<string, new () => unknown>;

export type DataObjects = { [K in keyof typeof dataTable]: InstanceType<(typeof dataTable)[K]> };
