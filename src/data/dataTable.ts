/*
 * Pairs each key with a data class and holds no instances, so changing state is never kept in this
 * table itself. The keys are names rather than whole numbers, so walking the object yields them in
 * the order written, and moving a line changes that order. `satisfies` checks that every entry can
 * be constructed without arguments, yet leaves the exact keys and classes known to the compiler.
 * The types at the end build on that: they join this table with `laterTable` and turn each class
 * into the object it makes. `laterTable` comes in through `import type`, which is erased, so this
 * import doesn't load its module.
 */
import { ActivityData } from './activity/ActivityData';
import { DropsData } from './activity/DropsData';
import { FundsData } from './activity/FundsData';
import { HallsData } from './activity/HallsData';
import { HubsData } from './activity/HubsData';
import { OffersData } from './activity/OffersData';
import { OpeningsData } from './activity/OpeningsData';
import { RingData } from './activity/RingData';
import { SevenDaysData } from './activity/SevenDaysData';
import { TrialsData } from './activity/TrialsData';
import { AnglerData } from './angler/AnglerData';
import { ArpgInstanceData } from './world/ArpgInstanceData';
import { AutoPatrolData } from './idle/AutoPatrolData';
import { BagData } from './bag/BagData';
import { BagNewsData } from './bag/BagNewsData';
import { WearOffersData } from './bag/WearOffersData';
import { UsingData } from './bag/UsingData';
import { BossChallengeData } from './boss/BossChallengeData';
import { BossData } from './boss/BossData';
import { BossDropsData } from './boss/BossDropsData';
import { BossMapsData } from './boss/BossMapsData';
import { CangBaoTuData } from './trips/CangBaoTuData';
import { ChatData } from './social/ChatData';
import { ChongWuData } from './pets/ChongWuData';
import { CountData } from './player/CountData';
import { CrossunionoccupyData } from './guild/CrossunionoccupyData';
import { CuiTiData } from './body/CuiTiData';
import { CureData } from './player/CureData';
import { EmailData } from './social/EmailData';
import { FameData } from './honours/FameData';
import { FcmData } from './player/FcmData';
import { FriendData } from './social/FriendData';
import { GoalVipData } from './events/GoalVipData';
import { GroupData } from './social/GroupData';
import { HongHuangData } from './wild/HongHuangData';
import { HonourBattleData } from './battles/HonourBattleData';
import { HuangbangLingData } from './boss/HuangbangLingData';
import { InstanceData } from './world/InstanceData';
import { RunningData } from './world/RunningData';
import { InsureData } from './equipment/InsureData';
import { KuafuData } from './boss/KuafuData';
import { KuafuSbkData } from './guild/KuafuSbkData';
import { LiLianData } from './honours/LiLianData';
import { LinggentianmingData } from './souls/LinggentianmingData';
import { MapData } from './world/MapData';
import { OnlineData } from './OnlineData';
import { OperData } from './events/OperData';
import { PlayerData } from './player/PlayerData';
import { WornData } from './player/WornData';
import { TimesData } from './player/TimesData';
import { ShortcutsData } from './player/ShortcutsData';
import { KeptData } from './player/KeptData';
import { HostGiftsData } from './player/HostGiftsData';
import { PrivilegeData } from './recharge/PrivilegeData';
import { QiYuTaskData } from './tasks/QiYuTaskData';
import { RechargeData } from './recharge/RechargeData';
import { ServerData } from './ServerData';
import { SettingData } from './player/SettingData';
import { SkillData } from './skills/SkillData';
import { StoreData } from './trade/StoreData';
import { QuestingData } from './tasks/QuestingData';
import { TaskData } from './tasks/TaskData';
import { TimeGiftData } from './events/TimeGiftData';
import { TongTianRoadData } from './towers/TongTianRoadData';
import { TradeData } from './trade/TradeData';
import { UnionData } from './guild/UnionData';
import { GuildsData } from './guild/GuildsData';
import { SiegeData } from './guild/SiegeData';
import { XiaKeData } from './events/XiaKeData';
import { XiongShouTiaoZhanData } from './towers/XiongShouTiaoZhanData';
import { XuanShangData } from './boss/XuanShangData';
import { YaBiaoData } from './trips/YaBiaoData';
import { YuPeiData } from './honours/YuPeiData';
import { ZhenYingData } from './guild/ZhenYingData';
import { GiftsData } from './rebirth/GiftsData';
import { ZhuanShengData } from './rebirth/ZhuanShengData';
import { ZuoQiData } from './pets/ZuoQiData';
import type { laterTable } from './laterTable';

/**
 * The game-data objects that the hero's first step in the world needs, made and asked in this order at every login: what the
 * others look at first, then by name. One line an object. All others stand in `laterTable`.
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
  arpgInst: ArpgInstanceData,
  autopatrol: AutoPatrolData,
  bagNews: BagNewsData,
  boss: BossData,
  bossChallengeData: BossChallengeData,
  bossDrops: BossDropsData,
  bossMaps: BossMapsData,
  cangbaotu: CangBaoTuData,
  chat: ChatData,
  chongWu: ChongWuData,
  crossunionoccupy: CrossunionoccupyData,
  cuitiData: CuiTiData,
  cure: CureData,
  drops: DropsData,
  email: EmailData,
  fame: FameData,
  fcm: FcmData,
  friend: FriendData,
  funds: FundsData,
  gifts: GiftsData,
  goalVipData: GoalVipData,
  group: GroupData,
  guilds: GuildsData,
  halls: HallsData,
  honghuang: HongHuangData,
  honourbattle: HonourBattleData,
  hostGifts: HostGiftsData,
  huangbangling: HuangbangLingData,
  hubs: HubsData,
  inst: InstanceData,
  insure: InsureData,
  kept: KeptData,
  kuafu: KuafuData,
  kuafusbk: KuafuSbkData,
  lilian: LiLianData,
  linggentianmingData: LinggentianmingData,
  map: MapData,
  offers: OffersData,
  openings: OpeningsData,
  operData: OperData,
  privilege: PrivilegeData,
  qiyutask: QiYuTaskData,
  questing: QuestingData,
  recharge: RechargeData,
  ring: RingData,
  running: RunningData,
  sevenDays: SevenDaysData,
  shortcuts: ShortcutsData,
  siege: SiegeData,
  timeGift: TimeGiftData,
  times: TimesData,
  tongtianroad: TongTianRoadData,
  trade: TradeData,
  trials: TrialsData,
  union: UnionData,
  using: UsingData,
  wearOffers: WearOffersData,
  worn: WornData,
  xiakeData: XiaKeData,
  xiongshou: XiongShouTiaoZhanData,
  xuanShang: XuanShangData,
  yabiao: YaBiaoData,
  yupeiData: YuPeiData,
  zhenying: ZhenYingData,
  zhuansheng: ZhuanShengData,
  zuoqi: ZuoQiData,
} satisfies Record<string, new () => unknown>;

/**
 * The intersection has the keys of both tables, so code typed by it needn't know which table an
 * entry stands in. It exists for the compiler alone: no merged object is made, and `dataTable` at
 * run time still holds only its own entries. Keep each key in one table. The same key in both
 * would not be an error here; its type would become the intersection of two classes. This also
 * relies on `dataTable` having no annotation of its own: declared as `Record<string, new () =>
 * unknown>`, it would lose its key names, and every instance type taken from it would be
 * `unknown`.
 */
type Table = typeof dataTable & typeof laterTable;
/**
 * Maps each key to what its class constructs. For example, `insure: InsureData` gives
 * `Table['insure']` the type `typeof InsureData`, the class itself; `InstanceType` turns that into
 * `InsureData`, so `isInsured` can be called on the property `insure`. A new line in either table
 * therefore adds its property here without further typing, and renaming a key makes uses of the
 * old name fail to compile. `InstanceType` accepts only constructors, so an entry of another kind
 * in `laterTable` fails at this line. The mapping adds no optional marks: the type alone doesn't
 * tell whether an object has been made yet.
 */
export type DataObjects = { [K in keyof Table]: InstanceType<Table[K]> };
