import type { RowOf } from '#config/tables';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { present } from '#logic/lists';
import { inOrder, rowsWith } from '#logic/rows';
import { entries, fields, numberAt, numbers, toNumber } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { CountModel } from '#net/models/CountModel';
import { RoleModel } from '#net/models/RoleModel';
import { cm, gd } from '#registry';
import { Notif } from '../Notif';
import { StoreData } from '../trade/StoreData';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';
import { canHave, oneGifts } from './oneGifts';

type Pack = RowOf<'tongyong'>;
type Gift = { cfgId: number; rewardCount: number };
type Gifts = Record<number, Record<number, Gift> | undefined>;
type Tokens = Record<number, Record<number, number> | undefined>;

const DEMON_PETS = 410001;
const DEMON_SLAYER = 705001;
const FREE_EQUIPMENT = 48001;
const ONE_YUAN = 5566;
const RING_OFFERS = 420001;
const Counter = { RECHARGES: 262, PACKS: 275 } as const;
/** The text in which the client keeps when the daily purchases were seen. */
const PURCHASES_SEEN = 5;
/** An offer can be taken. */
const READY = 1;

const byId = ({ giftBean, tokenBean }: Sent<111>) => ({
  gifts: Object.fromEntries(present(giftBean).map((gift) => [gift.cfgId, gift])),
  tokens: Object.fromEntries(present(tokenBean).map(({ cfgId, state }) => [cfgId, state])),
});

/** This page sells the goods of each group one after the other. */
const GROUPS = 1;

/** The rows of `store` that a shop page sells: a "#"-list, groups of them, or the first numbers of several entries. */
export function goodsOf({ param, showType }: ActivityRow): number[] {
  const groups = fields(param, '&').map((group) => numbers(group));
  return showType === GROUPS || groups.length === 1 ? groups.flat() : groups.map(([id = 0]) => id);
}

/** Gift packs, single offers and what else is bought in events. */
export class OffersData extends EventData {
  meiRiTeHuiInfo: Record<number, Sent<271> | undefined> = {};

  updateMeiRiTeHuiInfo(special: Sent<271>): void {
    if (special.activityId) this.put(this.meiRiTeHuiInfo, special, 762);
  }

  /** Today's share of a pack for several days waits. */
  checkMeiRiTeHuiRedPoint(): boolean {
    return present(Object.values(this.meiRiTeHuiInfo)).some(({ activityId, qiRiHaoLi, infoList }) => {
      if (!qiRiHaoLi) return false;
      const packs = rowsWith(cm.meiritehui, 'activityId', activityId);
      const open = packs.filter(({ refresh, show }) => refresh === 1 && checkCondition(show));
      return present(infoList).some(
        ({ rechargeId, count }) => count === 0 && open.some(({ recharge }) => recharge === rechargeId),
      );
    });
  }

  getMeiRiTehuiConfigByRechargeId(rechargeId: number): RowOf<'meiritehui'> | undefined {
    return rowsWith(cm.meiritehui, 'recharge', rechargeId)[0];
  }
  zhiGoClickedArr: number[] = [];
  /** Purchases made, and the stages of that number that were claimed. */
  buyCountInfo: Record<number, number> = {};
  rewardListInfo: Record<number, readonly number[]> = {};

  // Direct purchases.

  setZhiGouClicked(activityId: number): void {
    if (this.getZhiGouClicked(activityId)) return;
    this.zhiGoClickedArr.push(activityId);
    gd.angler.sendNotif(Notif.RED_DOTS);
  }

  getZhiGouClicked(activityId: number): boolean {
    return this.zhiGoClickedArr.includes(activityId);
  }

  /** The page was not opened since the login, or a stage of the purchases can be claimed. */
  zhiGouHint(activityId: number): boolean {
    return !this.getZhiGouClicked(activityId) || this.hasPurchasePrize(activityId);
  }

  /** The number of purchases has reached a prize. */
  hasPurchasePrize(activityId: number): boolean {
    const bought = this.buyCountInfo[activityId] ?? 0;
    const claimed = this.rewardListInfo[activityId] ?? [];
    return entries(cm.global[Global.PURCHASE_STAGES]?.value).some(
      (stage, place) => numberAt(stage, 0) <= bought && !claimed.includes(place + 1),
    );
  }
  /** Gifts and tokens by activity and row: those of the day, and surprises. */
  dayGiftBean: Gifts = {};
  dayTokenBean: Tokens = {};
  sGiftBean: Gifts = {};
  sTokenBean: Tokens = {};
  buyGiftDay = 0;
  aDiscountInfo: Record<number, Sent<95> | undefined> = {};
  shenjianghaoliBuyCountList: Record<number, number | undefined> = {};
  jinHuXianRuiData: Sent<181> = { totalCount: 0, count: 0, todayRecharge: 0 };
  tuangouInfo?: Sent<174>;
  /** What was chosen for packs, by activity. */
  libaozixuanInfo: Record<number, Sent<249> | undefined> = {};
  LuxuryExchargeArr: Sent<126>['beanList'] = [];
  freeEquips: Record<number, Sent<208> | undefined> = {};

  /** The packs of one activity: others may run beside it. */
  updateEveryDayGift(message: Sent<114>): void {
    const { activityId } = message;
    const { gifts, tokens } = byId(message);
    this.dayGiftBean[activityId] = gifts;
    this.dayTokenBean[activityId] = tokens;
    this.buyGiftDay = message.totalCount;
    this.buyCountInfo[activityId] = message.count;
    this.rewardListInfo[activityId] = message.rewardList;
    this.sendNotif(72, activityId);
  }

  updateSurpriseGift(message: Sent<111>): void {
    const { gifts, tokens } = byId(message);
    this.sGiftBean[message.activityId] = gifts;
    this.sTokenBean[message.activityId] = tokens;
    this.sendNotif(71, message.activityId);
  }

  /** Every gift on offer is bought. */
  checkHasBuyAll(activityId: number, surprise = true): boolean {
    const gifts = (surprise ? this.sGiftBean : this.dayGiftBean)[activityId];
    return Object.values(gifts ?? {}).every(
      ({ cfgId, rewardCount }) =>
        rewardCount > 0 || !checkCondition(cm.m_spbox[activityId]?.[cfgId]?.showcondition),
    );
  }

  checkSurGIftHint(activityId: number, surprise = true): boolean {
    const gifts = Object.values((surprise ? this.sGiftBean : this.dayGiftBean)[activityId] ?? {});
    const isFree = (id: number): boolean => {
      const row = cm.m_spbox[activityId]?.[id];
      return row?.buy === 0 && checkCondition(row.showcondition) && checkCondition(row.condition);
    };
    if (gifts.some(({ cfgId, rewardCount }) => rewardCount === 0 && isFree(cfgId))) return true;
    const tokens = (surprise ? this.sTokenBean : this.dayTokenBean)[activityId];
    return Object.values(tokens ?? {}).includes(READY);
  }

  updateADiscountInfo = (offer: Sent<95>): void => this.put(this.aDiscountInfo, offer, 66);

  /** The gift is earned, and its price is held. */
  checkOneGiftHint(activityId: number): boolean {
    return oneGifts(activityId).some((gift) => gift.activityId === activityId && canHave(gift));
  }

  checkYiyuanlibaoHint(): boolean {
    return inOrder(cm.onefold).some(
      ({ activityid }) =>
        cm.activitys[activityid]?.showType === ONE_YUAN && this.checkOneGiftHint(activityid),
    );
  }

  updateShenJiangTeHuiBuyCount(counters: Reply<typeof CountModel, 1>): void {
    for (const { countType, groupId, countNum } of present(counters)) {
      if (countType === Counter.PACKS) this.shenjianghaoliBuyCountList[groupId.toNumber()] = countNum;
    }
    this.sendNotif(609);
  }

  /** Purchases of a demon-pet pack; nothing before the server has told. */
  private packsBought(id: number): number | undefined {
    return gd.gifts.getTongYongGiftInfoMapByActivityId(DEMON_PETS)[id]?.value;
  }

  private packsLeft(): Pack[] {
    return rowsWith(cm.tongyong, 'activityid', DEMON_PETS).filter(
      ({ id, show, time }) => time > (this.packsBought(id) ?? time) && checkCondition(show),
    );
  }

  checkIsBuyShenJiangHaoliById(id: number, count: number): boolean {
    return (this.shenjianghaoliBuyCountList[id] ?? this.packsBought(id) ?? 0) >= count;
  }

  /** The first pack with purchases left can be bought. */
  checkShenJiangHaoLiHint(): boolean {
    const condition = this.packsLeft()[0]?.condition;
    return !!condition && checkCondition(condition);
  }

  isCloseMoChongGiftPop(): boolean {
    return !!gd.gifts.tongYongGiftInfoMessage[DEMON_PETS] && this.packsLeft().length === 0;
  }

  getToMoShenZhuangConfigArr(): readonly Pack[] {
    return rowsWith(cm.tongyong, 'activityid', DEMON_SLAYER);
  }

  checkActivityTuMoShenZhuangBuyAll(): boolean {
    const bought = gd.countData.countMap1[Counter.RECHARGES];
    return !!bought && this.getToMoShenZhuangConfigArr().every(({ recharge }) => !!bought[recharge]);
  }

  /** The offer of a cutting ring: `buyTag` while it can be bought. */
  isCanBuyQieGeHunHuan() {
    const first = (activityId: number) => gd.recharge.getPurchaseConfigByActID(activityId)[1];
    const current = gd.openings.getCurConditionActivityData(RING_OFFERS);
    const offer = current ? first(current) : undefined;
    return { pCfg: offer ?? first(RING_OFFERS), buyTag: !!offer };
  }

  CheckBossShaShouIsBuy({ id }: ActivityRow): boolean {
    return gd.recharge.hasPurchaseLeft(id);
  }

  /** A shop page still sells something. */
  checkStoreAngler(activity: ActivityRow): boolean {
    return goodsOf(activity).some((id) => {
      const row = cm.store[id];
      return !!row && checkCondition(row.showCondition) && gd.store.getLimitCount(row) !== 0;
    });
  }

  /** The goods of a mystery shop can be changed for free. */
  checkSMStoreHint = (): boolean => gd.store.hasFreeGoods(StoreData.Store_Mystery);
  checkSMStoreHint2 = (): boolean => gd.store.hasFreeGoods(StoreData.Store_Mystery_V2);

  /** The daily purchases were not looked at today. */
  get dailyPurchaseHint(): boolean {
    return toNumber(gd.kept.getClientStringData(PURCHASES_SEEN)?.value) * 1000 <= gd.serv.curZeroTime;
  }

  set dailyPurchaseHint(on: boolean) {
    RoleModel.ins().send82(PURCHASES_SEEN, on ? '1' : String(Math.floor(serverNow() / 1000)));
  }

  updateJinHuXianRuiData = (state: Sent<181>): void => this.keep('jinHuXianRuiData', state, 596);
  updateTuanGouInfo = (group: Sent<174>): void => this.keep('tuangouInfo', group, 594);
  updateLibaozixuanInfo = (choices: Sent<249>): void => this.put(this.libaozixuanInfo, choices, 729);
  updateFreeEquip = (offers: Sent<208>): void => this.put(this.freeEquips, offers, 655);

  updateLuxuryExcharge(message: Sent<126>): void {
    this.keep('LuxuryExchargeArr', message.beanList, 524, message);
  }

  checkFreeEquipOpen(): boolean {
    return !this.freeEquips[FREE_EQUIPMENT]?.allBuy;
  }
}
