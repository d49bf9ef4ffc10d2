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
  /** The offer of a cutting ring: `buyTag` while it can be bought. */
  isCanBuyQieGeHunHuan(): { buyTag: boolean };
  updateGongJiAlthletic(): void;
}

/**
 * What the rules ask of data objects that are not in `dataTable` yet. An entry gives way to the object by itself as
 * soon as that has its line there; delete it then.
 */
export interface AwaitedObjects {
  angler: {
    onceRedDic: Record<number, boolean | undefined>;
    updateAnglerChange(): void;
    checkAllAngler(): void;
    checkHasItemCanBeUse(): void;
    checkCompoundAngler(): void;
    checkZsLevelUp(): void;
    checkHefuStore(): void;
    checkEquipFuhun(): void;
    checkEquipShenShiFuhun(): void;
    checkEquipStrangeFire(): void;
    checkEquipHunDunXiangQian(): void;
    checkGuajiHint(): void;
    checkTxdyHint(): void;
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
  goalVipData: { lv: number };
  freeVipData: { getCurVipLevel(): number };
  infiniteredpacketData: { rechargeCount: number };
  operData: { operLv: number };
  recharge: {
    dayTotalRecharge: number;
    allChargeState: number;
    firstTotalGetBol: number | boolean;
    doubleRechargeInfo?: { alreadyReward: readonly number[]; endTime: Long } | undefined;
    isShowRechargeAlert: boolean;
  };
  zhenying: { chooseZhenYing: number; zhenYingGiftInfo?: readonly ({ key: number } | null)[] | undefined };
  xuanShang: { isXsAllComplete(): boolean };
  activity: Activities;
  kuafu: { iskuafu: boolean };
  /** `shachengbaoku_ani`: the treasury plays its opening. */
  kuafusbk: { shachengbaoku_ani: boolean };
  weiwang: { getWeiWangLevel(): number };
  tianming: { fateBeanList?: readonly ({ level: number } | null)[] };
  tongtianroad: { getLayernum(): number };
  zhenfamijing: { getChallengeLevel(): number };
  xiongshou: { xiongShouInfo?: { duplicate: readonly number[] } | undefined };
  boss: { insType: number };
}
