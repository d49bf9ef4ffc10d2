import type { RowOf } from '#config/tables';
import type { Reply } from '#net/defineModel';
import type { YaoqianshuModel } from '#net/models/YaoqianshuModel';
import type { Long } from '#platform/Long';

/** A goal of an activity as the server counts it. Reward states: 0 not reached, 1 to be claimed, 2 claimed. */
export interface GoalBean {
  goal: number;
  goalType: number;
  leftCount: number;
  rewardState: number;
  rewardState2: number;
}

type Beans = readonly (GoalBean | null)[];
type ActivityRow = RowOf<'activitys'>;
type GoalRow = RowOf<'activitygoals'>[number];

/** What the rules ask of the activity data. */
interface Activities {
  /** Activities by group and id. */
  activitygroups: Record<number, Record<number, { goalBean: Beans } | undefined> | undefined>;
  getActivityBean(activityId: number, goal: number, type: number): GoalBean | null;
  getActivityGoal(activityId: number, type: number, goal: number): GoalRow | null;
  dialData: Record<number, { wheelNum: number } | undefined>;
  fuliWheelInfo: Record<number, { canDrawCount: number } | undefined>;
  fuliWheelInfo2: Record<
    number,
    | { scores: readonly ({ index: number; count: number } | null)[]; alreadyExtractIndex: readonly number[] }
    | undefined
  >;
  RechargeDoubleInfo: Record<
    number,
    { currentDrawRewardCount: number; totalRechargeCount: number } | undefined
  >;
  ruyiZhuanpan: Record<number, { residueCount: number } | undefined>;
  RecycleArr?: readonly ({ recycleCfgId: number; times: number } | null)[];
  singleLimitArr?: readonly ({ recycleCfgId: number; status: number } | null)[];
  /** The goals of the first seven days by day, and the gifts taken. */
  sevenDic: Record<number, Beans | undefined>;
  sevenGift: readonly number[];
  masterTrialGar: readonly number[];
  getDayMasterTrialInfo(
    activityId: number,
    day: number,
    group: number,
  ): readonly ({ rewardState: number } | null)[] | undefined;
  checkStoreAngler(row: ActivityRow): boolean;
  checkTouziHintByAid(id: number, group: number): boolean;
  checkPayTZHintByAid(id: number, flag: boolean): boolean;
  checkZhanLingHint(id: number): boolean;
  checkMeiRiTeHuiRedPoint(): boolean;
  daLuFeiShengRedPoints(): boolean;
  sendNotif(id: number, data?: unknown): void;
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
  /** The offer of a cutting ring: `buyTag` while it can be bought. */
  isCanBuyQieGeHunHuan(): { buyTag: boolean };
  updateGongJiAlthletic(): void;
}

/**
 * What the rules ask of data objects that are not in `dataTable` yet. An entry gives way to the object by itself as
 * soon as that has its line there; delete it then.
 */
export interface AwaitedObjects {
  goalVipData: { lv: number };
  freeVipData: { getCurVipLevel(): number };
  infiniteredpacketData: { rechargeCount: number };
  operData: { operLv: number };
  recharge: {
    dayTotalRecharge: number;
    /** The states of the days by level: 1 to be claimed. */
    firstCharge: readonly (readonly number[])[];
    PurchaseInfo?: Record<number, { state: number } | undefined>;
    dayPayRewards?: Record<number, { state: number } | undefined>;
    allChargeState: number;
    firstTotalGetBol: number | boolean;
    doubleRechargeInfo?: { alreadyReward: readonly number[]; endTime: Long } | undefined;
    isShowRechargeAlert: boolean;
  };
  activity: Activities;
  tianming: { fateBeanList?: readonly ({ level: number } | null)[] };
  touziData: {
    checkHint(row: ActivityRow): boolean;
    checkHint1(row: ActivityRow): boolean;
    getAllRedPoint(id: number): boolean;
  };
  linglongtouziData: { checkHint(row: ActivityRow): boolean };
  newTouziData: { showDrawRedPoint(id: number): boolean };
  yaoqianshu: { yaoqianshuInfo?: Reply<typeof YaoqianshuModel, 2> };
}
