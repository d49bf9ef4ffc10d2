import { ActivityData } from './activity/ActivityData';
import { DigsData } from './activity/DigsData';
import { DrawsData } from './activity/DrawsData';
import { DropsData } from './activity/DropsData';
import { EventBossesData } from './activity/EventBossesData';
import { FeastsData } from './activity/FeastsData';
import { FundsData } from './activity/FundsData';
import { HallsData } from './activity/HallsData';
import { HubsData } from './activity/HubsData';
import { InvestmentsData } from './activity/InvestmentsData';
import { OffersData } from './activity/OffersData';
import { OpeningsData } from './activity/OpeningsData';
import { PassesData } from './activity/PassesData';
import { RacesData } from './activity/RacesData';
import { RechargedData } from './activity/RechargedData';
import { RingData } from './activity/RingData';
import { SevenDaysData } from './activity/SevenDaysData';
import { TargetsData } from './activity/TargetsData';
import { TrialsData } from './activity/TrialsData';
import { ActivityLuckyRouletteData } from './events/ActivityLuckyRouletteData';
import { ActivityDotsData } from './angler/ActivityDotsData';
import { AnglerData } from './angler/AnglerData';
import { GearDotsData } from './angler/GearDotsData';
import { MakingDotsData } from './angler/MakingDotsData';
import { RewardDotsData } from './angler/RewardDotsData';
import { ArpgInstanceData } from './world/ArpgInstanceData';
import { AsuramData } from './guild/AsuramData';
import { AutoPatrolData } from './idle/AutoPatrolData';
import { BagData } from './bag/BagData';
import { BagNewsData } from './bag/BagNewsData';
import { RecyclingData } from './bag/RecyclingData';
import { CraftingData } from './bag/CraftingData';
import { WearOffersData } from './bag/WearOffersData';
import { UsingData } from './bag/UsingData';
import { StorageData } from './bag/StorageData';
import { BossChallengeData } from './boss/BossChallengeData';
import { BossData } from './boss/BossData';
import { BossDropsData } from './boss/BossDropsData';
import { BossMapsData } from './boss/BossMapsData';
import { CangBaoTuData } from './trips/CangBaoTuData';
import { ChatData } from './social/ChatData';
import { ChongWuData } from './pets/ChongWuData';
import { ChongWuEquipData } from './pets/ChongWuEquipData';
import { ChouQianData } from './souls/ChouQianData';
import { CountData } from './player/CountData';
import { CrossunionoccupyData } from './guild/CrossunionoccupyData';
import { CuiTiData } from './body/CuiTiData';
import { CureData } from './player/CureData';
import { DiyuzhiluData } from './battles/DiyuzhiluData';
import { EmailData } from './social/EmailData';
import { EquipJueXingData } from './equipment/EquipJueXingData';
import { FameData } from './honours/FameData';
import { FcmData } from './player/FcmData';
import { ForgeData } from './equipment/ForgeData';
import { FreeVipData } from './events/FreeVipData';
import { FriendData } from './social/FriendData';
import { FuliData } from './events/FuliData';
import { FuXiData } from './equipment/FuXiData';
import { GoalVipData } from './events/GoalVipData';
import { GroupData } from './social/GroupData';
import { GuajiData } from './idle/GuajiData';
import { HongbaoData } from './events/HongbaoData';
import { HongHuangData } from './wild/HongHuangData';
import { FairyRealmsData } from './wild/FairyRealmsData';
import { GeneralHallsData } from './wild/GeneralHallsData';
import { TrainingData } from './wild/TrainingData';
import { BestOneData } from './battles/BestOneData';
import { HonourBattleData } from './battles/HonourBattleData';
import { HuangbangLingData } from './boss/HuangbangLingData';
import { HuaShengData } from './body/HuaShengData';
import { IceTreasureData } from './trips/IceTreasureData';
import { InfiniteredpacketData } from './events/InfiniteredpacketData';
import { InheritData } from './skills/InheritData';
import { BiQiData } from './world/BiQiData';
import { InstanceData } from './world/InstanceData';
import { RunningData } from './world/RunningData';
import { InsureData } from './equipment/InsureData';
import { JianghunData } from './souls/JianghunData';
import { JiuTianData } from './battles/JiuTianData';
import { JuejiData } from './equipment/JuejiData';
import { KuafuData } from './boss/KuafuData';
import { KuafuSbkData } from './guild/KuafuSbkData';
import { LiantiData } from './body/LiantiData';
import { LianYaoHuData } from './pets/LianYaoHuData';
import { LiLianData } from './honours/LiLianData';
import { LinggenShengHuaData } from './souls/LinggenShengHuaData';
import { LinggentianmingData } from './souls/LinggentianmingData';
import { LinglongtouziData } from './recharge/LinglongtouziData';
import { LongHunData } from './souls/LongHunData';
import { LongHunZhanLingData } from './events/LongHunZhanLingData';
import { LongZhuangData } from './equipment/LongZhuangData';
import { MagicWeaponData } from './equipment/MagicWeaponData';
import { MapData } from './world/MapData';
import { MingWenData } from './equipment/MingWenData';
import { MoChongData } from './pets/MoChongData';
import { NestData } from './battles/NestData';
import { NewGuajiData } from './idle/NewGuajiData';
import { NewTouziData } from './recharge/NewTouziData';
import { OnlineData } from './OnlineData';
import { OperData } from './events/OperData';
import { PaimaiData } from './trade/PaimaiData';
import { PlayerData } from './player/PlayerData';
import { WornData } from './player/WornData';
import { UpgradesData } from './player/UpgradesData';
import { TimesData } from './player/TimesData';
import { ShortcutsData } from './player/ShortcutsData';
import { KeptData } from './player/KeptData';
import { ViewedData } from './player/ViewedData';
import { HostGiftsData } from './player/HostGiftsData';
import { PrivilegeData } from './recharge/PrivilegeData';
import { QiYuTaskData } from './tasks/QiYuTaskData';
import { QuestionData } from './events/QuestionData';
import { RankData } from './social/RankData';
import { RechargeData } from './recharge/RechargeData';
import { SectSkillData } from './skills/SectSkillData';
import { ServerData } from './ServerData';
import { SettingData } from './player/SettingData';
import { SheepData } from './events/SheepData';
import { ShenBingChengData } from './events/ShenBingChengData';
import { ShenbingData } from './recharge/ShenbingData';
import { ShengQiData } from './relics/ShengQiData';
import { ShengQiOtherData } from './relics/ShengQiOtherData';
import { ShenMoData } from './body/ShenMoData';
import { ShenWeiData } from './body/ShenWeiData';
import { ShenZhuangCollectData } from './equipment/ShenZhuangCollectData';
import { ShenZhuData } from './equipment/ShenZhuData';
import { ShiZhuangDunPaiUpData } from './equipment/ShiZhuangDunPaiUpData';
import { ShouJueData } from './pets/ShouJueData';
import { SkillData } from './skills/SkillData';
import { SkillJinJieData } from './skills/SkillJinJieData';
import { StoreData } from './trade/StoreData';
import { StrangeFireData } from './relics/StrangeFireData';
import { QuestingData } from './tasks/QuestingData';
import { TaskData } from './tasks/TaskData';
import { TianGuanData } from './towers/TianGuanData';
import { TianMingData } from './souls/TianMingData';
import { TianMoData } from './towers/TianMoData';
import { TimeGiftData } from './events/TimeGiftData';
import { MilestonesData } from './towers/MilestonesData';
import { TongTianRoadData } from './towers/TongTianRoadData';
import { TouziData } from './recharge/TouziData';
import { TradeData } from './trade/TradeData';
import { TuLuData } from './honours/TuLuData';
import { UnionBaoDiData } from './guild/UnionBaoDiData';
import { UnionData } from './guild/UnionData';
import { GuildHallData } from './guild/GuildHallData';
import { GuildHelpData } from './guild/GuildHelpData';
import { GuildPacketsData } from './guild/GuildPacketsData';
import { GuildsData } from './guild/GuildsData';
import { GuildTrialData } from './guild/GuildTrialData';
import { SiegeData } from './guild/SiegeData';
import { WeiWangData } from './guild/WeiWangData';
import { WuXianHongBaoData } from './events/WuXianHongBaoData';
import { XiaKeData } from './events/XiaKeData';
import { Xinfa2Data } from './skills/Xinfa2Data';
import { XinfaData } from './relics/XinfaData';
import { XiongShouTiaoZhanData } from './towers/XiongShouTiaoZhanData';
import { StrongholdsData } from './battles/StrongholdsData';
import { XiuLuoAchievementData } from './battles/XiuLuoAchievementData';
import { XiuluoxunzhangData } from './honours/XiuluoxunzhangData';
import { XuanShangData } from './boss/XuanShangData';
import { XunBaoData } from './hunts/XunBaoData';
import { DigMapData } from './hunts/DigMapData';
import { HuntCountsData } from './hunts/HuntCountsData';
import { HuntStorageData } from './hunts/HuntStorageData';
import { RunesData } from './hunts/RunesData';
import { YaBiaoData } from './trips/YaBiaoData';
import { YaoqianshuData } from './events/YaoqianshuData';
import { YuPeiData } from './honours/YuPeiData';
import { ZanZhuData } from './events/ZanZhuData';
import { ZhenFaData } from './formations/ZhenFaData';
import { ZhenFaData2 } from './formations/ZhenFaData2';
import { ZhenFaMiJingData } from './towers/ZhenFaMiJingData';
import { ZhenYingData } from './guild/ZhenYingData';
import { ZhuangBeiShenZhuData } from './equipment/ZhuangBeiShenZhuData';
import { GiftsData } from './rebirth/GiftsData';
import { ZhuanShengData } from './rebirth/ZhuanShengData';
import { ZhuLingData } from './equipment/ZhuLingData';
import { ZuoQiData } from './pets/ZuoQiData';

/**
 * The game-data objects, made and asked in this order at every login: what the others look at first, then by name.
 * One line an object.
 */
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

  activity: ActivityData,
  activityDots: ActivityDotsData,
  arpgInst: ArpgInstanceData,
  asuram: AsuramData,
  autopatrol: AutoPatrolData,
  bagNews: BagNewsData,
  baodi: UnionBaoDiData,
  bestOne: BestOneData,
  biqi: BiQiData,
  boss: BossData,
  bossChallengeData: BossChallengeData,
  bossDrops: BossDropsData,
  bossMaps: BossMapsData,
  cangbaotu: CangBaoTuData,
  chat: ChatData,
  chongWu: ChongWuData,
  chongWuEquip: ChongWuEquipData,
  chouqian: ChouQianData,
  crafting: CraftingData,
  crossunionoccupy: CrossunionoccupyData,
  cuitiData: CuiTiData,
  cure: CureData,
  digMap: DigMapData,
  digs: DigsData,
  diyuzhilu: DiyuzhiluData,
  draws: DrawsData,
  drops: DropsData,
  email: EmailData,
  equipJuexing: EquipJueXingData,
  eventBosses: EventBossesData,
  fairyRealms: FairyRealmsData,
  fame: FameData,
  fcm: FcmData,
  feasts: FeastsData,
  forge: ForgeData,
  freeVipData: FreeVipData,
  friend: FriendData,
  fuli: FuliData,
  funds: FundsData,
  fuxiData: FuXiData,
  gearDots: GearDotsData,
  generalHalls: GeneralHallsData,
  gifts: GiftsData,
  goalVipData: GoalVipData,
  group: GroupData,
  guaji: GuajiData,
  guildHall: GuildHallData,
  guildHelp: GuildHelpData,
  guildPackets: GuildPacketsData,
  guilds: GuildsData,
  guildTrial: GuildTrialData,
  halls: HallsData,
  hongbao: HongbaoData,
  honghuang: HongHuangData,
  honourbattle: HonourBattleData,
  hostGifts: HostGiftsData,
  huangbangling: HuangbangLingData,
  huasheng: HuaShengData,
  hubs: HubsData,
  huntCounts: HuntCountsData,
  huntStorage: HuntStorageData,
  iceTreasure: IceTreasureData,
  infiniteredpacketData: InfiniteredpacketData,
  inherit: InheritData,
  inst: InstanceData,
  insure: InsureData,
  investments: InvestmentsData,
  jianghunData: JianghunData,
  jiutian: JiuTianData,
  jueji: JuejiData,
  kept: KeptData,
  kuafu: KuafuData,
  kuafusbk: KuafuSbkData,
  liantiData: LiantiData,
  lianyaohuData: LianYaoHuData,
  lilian: LiLianData,
  linggenshenghua: LinggenShengHuaData,
  linggentianmingData: LinggentianmingData,
  linglongtouziData: LinglongtouziData,
  longHunData: LongHunData,
  longHunZhanLing: LongHunZhanLingData,
  longzhuangdata: LongZhuangData,
  luckyRoulerre: ActivityLuckyRouletteData,
  magicweapon: MagicWeaponData,
  makingDots: MakingDotsData,
  map: MapData,
  milestones: MilestonesData,
  mingwenData: MingWenData,
  mochong: MoChongData,
  nest: NestData,
  newGuaji: NewGuajiData,
  newTouziData: NewTouziData,
  offers: OffersData,
  openings: OpeningsData,
  operData: OperData,
  paimai: PaimaiData,
  passes: PassesData,
  privilege: PrivilegeData,
  qiyutask: QiYuTaskData,
  questing: QuestingData,
  question: QuestionData,
  races: RacesData,
  rank: RankData,
  recharge: RechargeData,
  recharged: RechargedData,
  recycling: RecyclingData,
  rewardDots: RewardDotsData,
  ring: RingData,
  running: RunningData,
  runes: RunesData,
  sectSkill: SectSkillData,
  sevenDays: SevenDaysData,
  sheep: SheepData,
  shenbing: ShenbingData,
  shenBingCheng: ShenBingChengData,
  shengqi: ShengQiData,
  shengqiOther: ShengQiOtherData,
  shenmo: ShenMoData,
  shenwei: ShenWeiData,
  shenzhuangcollect: ShenZhuangCollectData,
  shenzhudata: ShenZhuData,
  shizhuangdunpaiup: ShiZhuangDunPaiUpData,
  shortcuts: ShortcutsData,
  shouJue: ShouJueData,
  siege: SiegeData,
  skillJinJieData: SkillJinJieData,
  storage: StorageData,
  strangeFireData: StrangeFireData,
  strongholds: StrongholdsData,
  targets: TargetsData,
  tianguanData: TianGuanData,
  tianming: TianMingData,
  tianmo: TianMoData,
  timeGift: TimeGiftData,
  times: TimesData,
  tongtianroad: TongTianRoadData,
  touziData: TouziData,
  trade: TradeData,
  training: TrainingData,
  trials: TrialsData,
  tulu: TuLuData,
  union: UnionData,
  upgrades: UpgradesData,
  using: UsingData,
  viewed: ViewedData,
  wearOffers: WearOffersData,
  weiwang: WeiWangData,
  worn: WornData,
  wuxianhongbao: WuXianHongBaoData,
  xiakeData: XiaKeData,
  xinfa2: Xinfa2Data,
  xinfa: XinfaData,
  xiongshou: XiongShouTiaoZhanData,
  xiuLuoAchievement: XiuLuoAchievementData,
  xiuluoxunzhang: XiuluoxunzhangData,
  xuanShang: XuanShangData,
  xunbao: XunBaoData,
  yabiao: YaBiaoData,
  yaoqianshu: YaoqianshuData,
  yupeiData: YuPeiData,
  zanZhu: ZanZhuData,
  zhenfa2: ZhenFaData2,
  zhenfa: ZhenFaData,
  zhenfamijing: ZhenFaMiJingData,
  zhenying: ZhenYingData,
  zhuangbeishenzhuData: ZhuangBeiShenZhuData,
  zhuansheng: ZhuanShengData,
  zhulingdata: ZhuLingData,
  zuoqi: ZuoQiData,
} satisfies Record<string, new () => unknown>;

export type DataObjects = { [K in keyof typeof dataTable]: InstanceType<(typeof dataTable)[K]> };
