import type { RowOf } from '#config/tables';
import type { EquipGridData } from '#logic/grid/EquipGridData';
import type { BagEquipGridData } from '#logic/grid/GridData';
import type { Reply } from '#net/defineModel';
import type { JuexingModel } from '#net/models/JuexingModel';
import type { MagicweaponModel } from '#net/models/MagicweaponModel';
import type { StrangefireModel } from '#net/models/StrangefireModel';
import type { ZhulingModel } from '#net/models/ZhulingModel';
import type { Long } from '#platform/Long';

/** What the rules ask of the activity data. */
interface Activities {
  /** Activities by group and id. */
  activitygroups: Record<number, Record<number, unknown> | undefined>;
  deliverId: number;
  conditionResult?: readonly ({ key: number; value: boolean } | null)[];
  hunhuanInfo: Record<number | string, { rewardList?: readonly number[] } | undefined>;
  meiRiTeHuiInfo: Record<
    number | string,
    { qiRiHaoLi: number; infoList: readonly ({ rechargeId: number; count: number } | null)[] } | undefined
  >;
  getMeiRiTehuiConfigByRechargeId(rechargeId: number): { refresh: number } | null | undefined;
  getFengyunDataByID(id: number): { complete: boolean | number } | null | undefined;
  checkOpenYuekaByActId(id: number): boolean;
  checkIsBuyShenJiangHaoliById(activityId: number, id: number): boolean;
}

/** What the rules ask of the player who is looked at. */
interface ViewedPlayer {
  jueXing: Reply<typeof JuexingModel, 2>;
  weaponList: Reply<typeof MagicweaponModel, 5>['weaponList'];
  ZhuLinglevel: Reply<typeof ZhulingModel, 2>;
}

/** What the rules ask of the world's data. */
interface ActionMap {
  cfgId: number;
  /** 2: guilds fight each other. */
  fightModel: number;
  findNPCid: number;
  lltData?: { duplicateIdRecordUnClear: readonly number[] };
  /** Ids of the monsters on the front line, and whether they stand on the extra map. */
  getZhanXianCurMonsterData(): readonly [ids: string, isExtraMap: boolean];
}

/**
 * What the rules ask of data objects that are not in `dataTable` yet. An entry gives way to the object by itself as
 * soon as that has its line there; delete it then.
 */
export interface AwaitedObjects {
  player: {
    uid: Long;
    roleName: string;
    level: number;
    sex: number;
    career: number;
    vipLevel: number;
    totalPower: number;
    equipBasePower: number;
    attribute: Record<number, number>;
    equipInfo: Record<number, EquipGridData | undefined>;
    yuekaInfo?: { cardId: number } | undefined;
    ZZyuekaInfo?: { cardId: number } | undefined;
    roleCreateTime: number;
    killBossData?: readonly ({ key: number } | null)[];
    houTianLingBaoEquipIndex_6: readonly number[];
    xianTianLingBaoEquipIndex_6: readonly number[];
    hunDunLingBaoEquipIndex_6: readonly number[];
    unionid: Long;
    checkLingGenMinLv(level: number): boolean;
    checkSuitLevel(kind: number, level: number): boolean;
    getTejieTotalLv(): number;
    getAtk(): number;
    chongWuLV: number;
    zhenFaLV: number;
    shenWeiLV: number;
    juejiEquipIndex_30: readonly number[];
    mijiEquipIndex_12: readonly number[];
    otherPlayer?: ViewedPlayer | undefined;
    otherPlayerLongzhuang: Record<number, EquipGridData | undefined>;
    updateStrangeFireInfo(fused: Reply<typeof StrangefireModel, 9>): void;
    getClientSet(key: number): number;
    getClientStringDataExt(key: number): { key: number; value: string } | string;
    sendNotif(id: number, data?: unknown): void;
  };
  bag: {
    getCount(
      itemId: number,
      withLinked?: boolean,
      plain?: boolean,
      special?: boolean,
      withWorn?: boolean,
    ): number;
    getSubtype(slot: number): BagEquipGridData[];
    itemList: BagEquipGridData[];
    shengZhuangEquipList: { itemId: number }[];
    equipList: BagEquipGridData[];
    checkBagEquipWear(): void;
    /** Items of special kinds; they lie in lists of their own. */
    mingwenList: readonly { configId: number }[];
    xinfaList: readonly { configId: number }[];
    shoujueList: readonly { itemId: number }[];
    /** The player's recycling settings by item and recycling kind. */
    recycleLog: Record<number, Record<number, number> | undefined>;
    checkEnoughCost(cost: string, showNotice?: boolean): boolean;
    checkItemByType2(kind: number): number;
  };
  angler: {
    checkAllAngler(): void;
    checkEquipJueXingHint(): void;
    checkZhuangBeiShenZhuHint(): void;
    sendNotif(id: number, data?: unknown): void;
  };
  union: {
    haveUnion: boolean;
    unionLevel: number;
    unionWarList: Record<string, unknown>;
    unionAllianceList: Record<string, unknown>;
  };
  honourbattle: { isopen: boolean | number };
  lilian: { junxian_lev: number; curFengHaoId: number };
  goalVipData: { lv: number };
  freeVipData: { getCurVipLevel(): number };
  infiniteredpacketData: { rechargeCount: number };
  operData: { operLv: number };
  forge: {
    mineStrength?: { list: readonly ({ level: number } | null)[] } | undefined;
    getStengthenLevel(slot: number): number;
    cloneEquip(item: object): BagEquipGridData;
  };
  privilege: { privilegeInfo: Record<number | string, unknown>; mochong: number };
  fame: { titleDic: Record<number | string, unknown> };
  recharge: {
    dayTotalRecharge: number;
    allChargeState: number;
    firstTotalGetBol: number | boolean;
    doubleRechargeInfo?: { alreadyReward: readonly number[]; endTime: Long } | undefined;
    isShowRechargeAlert: boolean;
  };
  zhenying: { chooseZhenYing: number; zhenYingGiftInfo?: readonly ({ key: number } | null)[] | undefined };
  xuanShang: { isXsAllComplete(): boolean };
  store: { getLimitCount(row: RowOf<'store'> | undefined): number };
  activity: Activities;
  kuafu: { iskuafu: boolean };
  arpgInst: ActionMap;
  map: { curMapId: number; gotoStagePoint(x: number, y: number, mapId: number): void };
  task: {
    dailyTaskDic: Record<number, { id: number; state: number } | undefined>;
    currentMainTask?: { id: number; state: number } | undefined;
    getNowLevel(): number;
  };
  skill: {
    roleSkillObject: { skillDic: Record<number, { level: number } | undefined> };
    checkSkillIsLearn(skillId: number): boolean;
  };
  weiwang: { getWeiWangLevel(): number };
  tianming: { fateBeanList?: readonly ({ level: number } | null)[] };
  tongtianroad: { getLayernum(): number };
  zhenfamijing: { getChallengeLevel(): number };
  xiongshou: { xiongShouInfo?: { duplicate: readonly number[] } | undefined };
  countData: {
    countMap: Record<number, { countNum: number } | undefined>;
    countMap1: Record<number, Record<number, { countNum: number; groupId: Long } | undefined> | undefined>;
    getCount(key: number, kind?: number): number;
  };
  boss: { insType: number };
  inst: { sendReqEnterArpgMapMessaged(mapId: number): void };
}
