import { DigMapData } from './hunts/DigMapData';
import { FeastsData } from './activity/FeastsData';
import { DigsData } from './activity/DigsData';
import { DrawsData } from './activity/DrawsData';
import { EventBossesData } from './activity/EventBossesData';
import { InvestmentsData } from './activity/InvestmentsData';
import { PassesData } from './activity/PassesData';
import { RacesData } from './activity/RacesData';
import { RechargedData } from './activity/RechargedData';
import { TargetsData } from './activity/TargetsData';
import { ActivityLuckyRouletteData } from './events/ActivityLuckyRouletteData';
import { ActivityDotsData } from './angler/ActivityDotsData';
import { GearDotsData } from './angler/GearDotsData';
import { MakingDotsData } from './angler/MakingDotsData';
import { RewardDotsData } from './angler/RewardDotsData';
import { AsuramData } from './guild/AsuramData';
import { RecyclingData } from './bag/RecyclingData';
import { CraftingData } from './bag/CraftingData';
import { StorageData } from './bag/StorageData';
import { ChongWuEquipData } from './pets/ChongWuEquipData';
import { ChouQianData } from './souls/ChouQianData';
import { DiyuzhiluData } from './battles/DiyuzhiluData';
import { JiuTianData } from './battles/JiuTianData';
import { EquipJueXingData } from './equipment/EquipJueXingData';
import { ForgeData } from './equipment/ForgeData';
import { FreeVipData } from './events/FreeVipData';
import { FuliData } from './events/FuliData';
import { FuXiData } from './equipment/FuXiData';
import { GuajiData } from './idle/GuajiData';
import { GuildTrialData } from './guild/GuildTrialData';
import { HongbaoData } from './events/HongbaoData';
import { FairyRealmsData } from './wild/FairyRealmsData';
import { GeneralHallsData } from './wild/GeneralHallsData';
import { TrainingData } from './wild/TrainingData';
import { BestOneData } from './battles/BestOneData';
import { HuaShengData } from './body/HuaShengData';
import { IceTreasureData } from './trips/IceTreasureData';
import { InfiniteredpacketData } from './events/InfiniteredpacketData';
import { InheritData } from './skills/InheritData';
import { BiQiData } from './world/BiQiData';
import { JianghunData } from './souls/JianghunData';
import { JuejiData } from './equipment/JuejiData';
import { LiantiData } from './body/LiantiData';
import { LianYaoHuData } from './pets/LianYaoHuData';
import { LinggenShengHuaData } from './souls/LinggenShengHuaData';
import { LinglongtouziData } from './recharge/LinglongtouziData';
import { LongHunData } from './souls/LongHunData';
import { LongHunZhanLingData } from './events/LongHunZhanLingData';
import { LongZhuangData } from './equipment/LongZhuangData';
import { MagicWeaponData } from './equipment/MagicWeaponData';
import { MingWenData } from './equipment/MingWenData';
import { MoChongData } from './pets/MoChongData';
import { NestData } from './battles/NestData';
import { NewGuajiData } from './idle/NewGuajiData';
import { NewTouziData } from './recharge/NewTouziData';
import { PaimaiData } from './trade/PaimaiData';
import { UpgradesData } from './player/UpgradesData';
import { ViewedData } from './player/ViewedData';
import { QuestionData } from './events/QuestionData';
import { RankData } from './social/RankData';
import { SectSkillData } from './skills/SectSkillData';
import { ShenBingChengData } from './events/ShenBingChengData';
import { SheepData } from './events/SheepData';
import { ShenbingData } from './recharge/ShenbingData';
import { ShengQiData } from './relics/ShengQiData';
import { ShengQiOtherData } from './relics/ShengQiOtherData';
import { ShenMoData } from './body/ShenMoData';
import { ShenWeiData } from './body/ShenWeiData';
import { ShenZhuangCollectData } from './equipment/ShenZhuangCollectData';
import { ShenZhuData } from './equipment/ShenZhuData';
import { ShiZhuangDunPaiUpData } from './equipment/ShiZhuangDunPaiUpData';
import { ShouJueData } from './pets/ShouJueData';
import { SkillJinJieData } from './skills/SkillJinJieData';
import { StrangeFireData } from './relics/StrangeFireData';
import { TianGuanData } from './towers/TianGuanData';
import { TianMingData } from './souls/TianMingData';
import { TianMoData } from './towers/TianMoData';
import { MilestonesData } from './towers/MilestonesData';
import { TouziData } from './recharge/TouziData';
import { UnionBaoDiData } from './guild/UnionBaoDiData';
import { GuildHallData } from './guild/GuildHallData';
import { GuildHelpData } from './guild/GuildHelpData';
import { GuildPacketsData } from './guild/GuildPacketsData';
import { WeiWangData } from './guild/WeiWangData';
import { WuXianHongBaoData } from './events/WuXianHongBaoData';
import { Xinfa2Data } from './skills/Xinfa2Data';
import { XinfaData } from './relics/XinfaData';
import { StrongholdsData } from './battles/StrongholdsData';
import { XiuLuoAchievementData } from './battles/XiuLuoAchievementData';
import { XiuluoxunzhangData } from './honours/XiuluoxunzhangData';
import { XunBaoData } from './hunts/XunBaoData';
import { HuntCountsData } from './hunts/HuntCountsData';
import { HuntStorageData } from './hunts/HuntStorageData';
import { HuntWordsData } from './tasks/HuntWordsData';
import { RunesData } from './hunts/RunesData';
import { YaoqianshuData } from './events/YaoqianshuData';
import { ZanZhuData } from './events/ZanZhuData';
import { TuLuData } from './honours/TuLuData';
import { ZhenFaData } from './formations/ZhenFaData';
import { ZhenFaData2 } from './formations/ZhenFaData2';
import { ZhenFaMiJingData } from './towers/ZhenFaMiJingData';
import { ZhuangBeiShenZhuData } from './equipment/ZhuangBeiShenZhuData';
import { ZhuLingData } from './equipment/ZhuLingData';

/**
 * The game-data objects that come with the features, when the hero stands in the world already. What is there from the start
 * reaches them by `withAll` (`net/backlog.ts`) alone. One line an object, by its name.
 */
export const laterTable = {
  activityDots: ActivityDotsData,
  asuram: AsuramData,
  baodi: UnionBaoDiData,
  bestOne: BestOneData,
  biqi: BiQiData,
  chongWuEquip: ChongWuEquipData,
  chouqian: ChouQianData,
  crafting: CraftingData,
  digMap: DigMapData,
  digs: DigsData,
  diyuzhilu: DiyuzhiluData,
  draws: DrawsData,
  equipJuexing: EquipJueXingData,
  eventBosses: EventBossesData,
  fairyRealms: FairyRealmsData,
  feasts: FeastsData,
  forge: ForgeData,
  freeVipData: FreeVipData,
  fuli: FuliData,
  fuxiData: FuXiData,
  gearDots: GearDotsData,
  generalHalls: GeneralHallsData,
  guaji: GuajiData,
  guildHall: GuildHallData,
  guildHelp: GuildHelpData,
  guildPackets: GuildPacketsData,
  guildTrial: GuildTrialData,
  hongbao: HongbaoData,
  huasheng: HuaShengData,
  huntCounts: HuntCountsData,
  huntStorage: HuntStorageData,
  huntWords: HuntWordsData,
  iceTreasure: IceTreasureData,
  infiniteredpacketData: InfiniteredpacketData,
  inherit: InheritData,
  investments: InvestmentsData,
  jianghunData: JianghunData,
  jiutian: JiuTianData,
  jueji: JuejiData,
  liantiData: LiantiData,
  lianyaohuData: LianYaoHuData,
  linggenshenghua: LinggenShengHuaData,
  linglongtouziData: LinglongtouziData,
  longHunData: LongHunData,
  longHunZhanLing: LongHunZhanLingData,
  longzhuangdata: LongZhuangData,
  luckyRoulerre: ActivityLuckyRouletteData,
  magicweapon: MagicWeaponData,
  makingDots: MakingDotsData,
  milestones: MilestonesData,
  mingwenData: MingWenData,
  mochong: MoChongData,
  nest: NestData,
  newGuaji: NewGuajiData,
  newTouziData: NewTouziData,
  paimai: PaimaiData,
  passes: PassesData,
  question: QuestionData,
  races: RacesData,
  rank: RankData,
  recharged: RechargedData,
  recycling: RecyclingData,
  rewardDots: RewardDotsData,
  runes: RunesData,
  sectSkill: SectSkillData,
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
  shouJue: ShouJueData,
  skillJinJieData: SkillJinJieData,
  storage: StorageData,
  strangeFireData: StrangeFireData,
  strongholds: StrongholdsData,
  targets: TargetsData,
  tianguanData: TianGuanData,
  tianming: TianMingData,
  tianmo: TianMoData,
  touziData: TouziData,
  training: TrainingData,
  tulu: TuLuData,
  upgrades: UpgradesData,
  viewed: ViewedData,
  weiwang: WeiWangData,
  wuxianhongbao: WuXianHongBaoData,
  xinfa2: Xinfa2Data,
  xinfa: XinfaData,
  xiuLuoAchievement: XiuLuoAchievementData,
  xiuluoxunzhang: XiuluoxunzhangData,
  xunbao: XunBaoData,
  yaoqianshu: YaoqianshuData,
  zanZhu: ZanZhuData,
  zhenfa2: ZhenFaData2,
  zhenfa: ZhenFaData,
  zhenfamijing: ZhenFaMiJingData,
  zhuangbeishenzhuData: ZhuangBeiShenZhuData,
  zhulingdata: ZhuLingData,
} satisfies Record<string, new () => unknown>;
