import { ItemColumn } from '#config/rows/item';
import { LimitKind } from '#config/rows/store';
import type { RowOf } from '#config/tables';
import { CallBack3 } from '#logic/CallBack';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { nameOf } from '#logic/items';
import { checkCostItems } from '#logic/items/costs';
import { whyTooMany } from '#logic/items/isOwned';
import { present } from '#logic/lists';
import { type ItemCount, itemCount } from '#logic/text/items';
import { entries, fields, numberAt, numbers, toNumber } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { StoreModel } from '#net/models/StoreModel';
import { Long } from '#platform/Long';
import { AlertDialog, cm, gd, ncm, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';

type StoreRow = RowOf<'store'>;
type StorePage = Reply<typeof StoreModel, 3>;
export type StoreInfo = NonNullable<Reply<typeof StoreModel, 4>>;

/** Currencies for which there are discount coupons. */
const COUPON_COINS = [2, 6, 20010300];
const COUPON = 53;
/** This row has no limit, whatever it says. */
const ENDLESS_ROW = 311;
const DISCOUNT_ACTIVITY = 401003;

/** The buy count that a kind of limit is measured against. */
const countedBy: Record<number, 'dayBuyNum' | 'weekBuyNum' | 'serverMonthNum'> = {
  [LimitKind.DAY]: 'dayBuyNum',
  [LimitKind.FALLING_PRICE]: 'dayBuyNum',
  [LimitKind.WEEK]: 'weekBuyNum',
  [LimitKind.MONTH]: 'serverMonthNum',
};

const PERIODS: Readonly<Record<number, string>> = {
  [LimitKind.DAY]: '今日',
  [LimitKind.FALLING_PRICE]: '今日',
  [LimitKind.WEEK]: '每周',
  [LimitKind.TIERS]: '每周',
  [LimitKind.MONTH]: '每月',
};

/** What a limit without a period is called. */
export const FOREVER = '永久';

/** How many more can be bought, of how many, and for how long that holds ("今日"), or for whom ("全服"). */
export interface Limit {
  left: number;
  total: number;
  period: string;
}

/** The shops: their goods, what was bought of them and the way to buy. */
export class StoreData extends DataBase {
  static readonly Store_Union_DaoJu = 1;
  static readonly Store_Union_ShemMi = 2;
  static readonly Store_Prop = 3;
  static readonly Store_Mystery = 4;
  static readonly Store_Vip = 5;
  static readonly Store_Arena = 6;
  static readonly Store_Arena_Reward = 7;
  static readonly Store_Union_Reward = 8;
  static readonly Store_Businessman = 9;
  static readonly Kuaijie = 9;
  static readonly Store_Businessman2 = 10;
  static readonly Store_XunBaoSource = 13;
  static readonly Store_XunBaoXinfaSuipian = 15;
  static readonly Store_Legacy = 16;
  static readonly Store_Union = 29;
  static readonly Store_Gem = 31;
  static readonly Store_Limit = 32;
  static readonly Store_Activity = 35;
  static readonly Store_KuaFu2 = 36;
  static readonly Store_Fengyun = 42;
  static readonly Store_ShenBingBi = 60;
  static readonly Store_XuYuan = 61;
  static readonly Store_Fengyunstery = 64;
  static readonly Store_ShengHuoLing = 65;
  static readonly Store_zanzhu = 71;
  static readonly Store_TianXuanZhiRen = 72;
  static readonly Store_kuafu = 76;
  static readonly Store_handbook = 80;
  static readonly Store_Mystery_V2 = 82;
  static readonly Store_XiuLuo = 84;
  static readonly Store_RYZC = 906;
  static readonly Store_JNTP = 910;

  /** What was bought of each row. */
  storeInfoDic: Record<number, StoreInfo | undefined> = {};
  /** The rows of each shop that the server named. */
  storeListDic: Record<number, StoreRow[] | undefined> = {};
  /** The server seconds at which the goods of a mystery shop change. */
  storeTimeDic: Record<number, number | undefined> = {};
  storeBargain: Record<number, number | undefined> = {};
  /** Whether a free change of goods waits, in the first mystery shop and in its successors. */
  refreshState = 0;
  refreshState2 = 0;
  /** How many packs of the shown page are sold out: the others become cheaper by it. */
  buyNum = 0;

  // Questions that the player can switch off.
  storeBuyShowAlert = true;
  smStoreRefreshCostAlert = true;

  override sendLoginReq(): void {
    StoreModel.ins().send2(StoreData.Store_handbook);
  }

  updateStore({ storeClassId, state, nextFreshTime, storeInfo }: StorePage): void {
    const infos = present(storeInfo);
    for (const info of infos) this.storeInfoDic[info.storeId] = info;
    this.storeListDic[storeClassId] = present(infos.map(({ storeId }) => cm.store[storeId]));
    this.storeTimeDic[storeClassId] = nextFreshTime ? serverNow() / 1000 + nextFreshTime : undefined;
    this.sendNotif(Notif.GOODS, storeClassId);
    // Only the goods of mystery shops are changed by the clock.
    if (!state && !nextFreshTime) return;
    if (storeClassId === StoreData.Store_Mystery) this.refreshState = state;
    else this.refreshState2 = state;
    this.sendNotif(62, state);
  }

  changeStore(info: Reply<typeof StoreModel, 4>): void {
    if (!info) return;
    this.storeInfoDic[info.storeId] = info;
    this.sendNotif(Notif.BOUGHT, info.storeId);
  }

  changeStore2({ storeId, dayCount }: Reply<typeof StoreModel, 6>): void {
    const info = this.storeInfoDic[storeId];
    if (info) info.dayBuyNum = dayCount;
    this.sendNotif(Notif.BOUGHT, storeId);
  }

  updataStoreBargain(bargains: Reply<typeof StoreModel, 12>): void {
    for (const bargain of present(bargains)) {
      this.storeBargain[bargain.storeId] = bargain.price;
      this.sendNotif(65, bargain);
    }
  }

  /** The goods of a shop; nothing before the server has named them. */
  getStroeListById(storeClassId: number): StoreRow[] | undefined {
    return this.storeListDic[storeClassId]?.slice();
  }

  /** Seconds until the goods change; nothing when the server gave no time. */
  getFreshTimeById(storeClassId: number): number | undefined {
    const end = this.storeTimeDic[storeClassId];
    return end && Math.max(0, Math.ceil(end - serverNow() / 1000));
  }

  /** A mystery shop changes its goods for nothing: the server has said so, or the time for it has come since. */
  hasFreeGoods(storeClassId: number): boolean {
    const state = storeClassId === StoreData.Store_Mystery ? this.refreshState : this.refreshState2;
    return state > 0 || this.getFreshTimeById(storeClassId) === 0;
  }

  /** How many more the player may buy; -1 for any number. */
  getLimitCount(row: StoreRow | undefined): number {
    if (!row?.singleLimit || row.id === ENDLESS_ROW) return -1;
    const [kind = 0, most = 0] = numbers(row.singleLimit);
    const info = this.storeInfoDic[row.id];
    if (!info) return most;
    if (kind !== LimitKind.TIERS) return Math.max(0, most - info[countedBy[kind] ?? 'lifeBuyNum']);
    const limit = this.getLimit(row);
    return limit ? Math.max(0, limit - info.week2BuyNum) : -1;
  }

  /** How many the player may buy in all. */
  getLimit(row: StoreRow): number {
    const [kind, most = 0] = numbers(row.singleLimit);
    if (kind !== LimitKind.TIERS) return most;
    const tier = entries(row.buChongLimit, '|').findLast((line) => checkCondition(fields(line)[0]));
    return numberAt(tier, 1);
  }

  /** How many are left for the whole server; -1 for any number. */
  getAllLimitCount(row: StoreRow): number {
    if (!row.allLimit) return -1;
    const [kind = 0, most = 0] = numbers(row.allLimit);
    const info = this.storeInfoDic[row.id];
    if (!info) return most;
    return Math.max(
      0,
      most - (countedBy[kind] === 'dayBuyNum' ? info.serverDayBuyNum : info.serverLifeBuyNum),
    );
  }

  /** A number that grows with every purchase of the row. */
  boughtOf({ id }: StoreRow): number {
    const { dayBuyNum = 0, lifeBuyNum = 0, buyState = 0 } = this.storeInfoDic[id] ?? {};
    return dayBuyNum + lifeBuyNum + buyState;
  }

  /** The player's own limit, else the whole server's; none without one. */
  limitOf(row: StoreRow): Limit | undefined {
    const own = this.getLimitCount(row);
    const period = PERIODS[numberAt(row.singleLimit, 0)] ?? FOREVER;
    if (own >= 0) return { left: own, total: this.getLimit(row), period };
    const all = this.getAllLimitCount(row);
    return all >= 0 ? { left: all, total: numberAt(row.allLimit, 1), period: '全服' } : undefined;
  }

  /** One piece at a time is bought of what changes its price with each purchase. */
  isSoldSingly(row: StoreRow): boolean {
    return numberAt(row.singleLimit, 0) === LimitKind.FALLING_PRICE;
  }

  /** The price of the next one: some goods change it with every purchase of the day. */
  getStoreItemPrice(row: StoreRow): number {
    const prices = numbers(row.price);
    return prices[this.storeInfoDic[row.id]?.dayBuyNum ?? 0] ?? prices.at(-1) ?? 0;
  }

  /** What one costs after today's discount. */
  getPriceToday(row: StoreRow): number {
    const price = this.getStoreItemPrice(row);
    const [kind, most = 0, ...percents] = numbers(row.singleLimit);
    if (kind !== LimitKind.FALLING_PRICE) return price;
    const bought = this.storeInfoDic[row.id]?.dayBuyNum ?? 0;
    const step = bought < most ? percents[bought] : undefined;
    return (price * (step ?? percents.at(-1) ?? 100)) / 100;
  }

  /** Whether a question comes before the purchase. */
  asksFirst(row: StoreRow): boolean {
    return row.remind === 1 && this.storeBuyShowAlert;
  }

  /** Buys, after a question when the row wants one. `price` is what a page asks for one, where it asks less. */
  commonBuy(row: StoreRow | undefined, count: number, price?: number): void {
    if (!row || !count) return;
    const surplus = whyTooMany(row.itemId, count);
    if (surplus) return ncm.err(surplus);
    const total = count * (price ?? this.storeBargain[row.id] ?? this.getPriceToday(row));
    // Nobody is asked whether to spend what he hasn't got.
    if (this.lacks(row, total)) return;
    if (!this.asksFirst(row)) {
      this.toBuy(row, count, total);
      return;
    }
    AlertDialog.showAlertById(87, new CallBack3(this.onBuyAnswer, this, [row, count, total]), [
      total,
      nameOf(row.moneyType),
    ]);
  }

  private onBuyAnswer(answer: number, row: StoreRow, count: number, total: number): void {
    if (answer === AlertDialog.AGREE || answer === AlertDialog.AGREE_SELECT) this.toBuy(row, count, total);
    if (answer === AlertDialog.AGREE_SELECT) this.storeBuyShowAlert = false;
  }

  /** Tells what is missing of a price, and where it comes from. A coupon may make up for it. */
  private lacks(row: StoreRow, total: number): boolean {
    const { moneyType } = row;
    const cost = total - this.couponFor(row, total);
    if (checkCostItems(`${moneyType}#${cost}`, true)) return false;
    ncm.err(`${nameOf(moneyType)}不足`);
    if (gd.using.hasSource(moneyType)) gd.using.showLack(moneyType, cost);
    return true;
  }

  /** Whether the purse suffices for more of an item where it is sold: at the shops that the player is shown when he lacks it. */
  canGet({ itemId, count }: ItemCount): boolean {
    const ways = cm.wayGeter[cm.item[itemId]?.[ItemColumn.wayGet] ?? 0];
    const missing = count - gd.bag.getCount(itemId, true);
    return fields(ways?.storeId).some((id) => {
      const row = cm.store[Number(id)];
      const goods = itemCount(row?.itemId);
      if (!row || goods?.itemId !== itemId) return false;
      const total = Math.ceil(missing / goods.count) * this.getPriceToday(row);
      return gd.bag.getCount(row.moneyType, true) >= total - this.couponFor(row, total);
    });
  }

  /** What the best coupon at hand takes off a purchase. */
  couponFor(row: StoreRow, total: number): number {
    const worth = this.couponsFor(row, total).map(({ itemId }) =>
      toNumber(fields(cm.item[itemId]?.[ItemColumn.useParam])[1] ?? ''),
    );
    return Math.min(total, Math.max(0, ...worth));
  }

  private couponsFor({ moneyType }: StoreRow, total: number) {
    if (!COUPON_COINS.includes(moneyType)) return [];
    return gd.bag.itemList.filter(({ itemId }) => {
      const item = cm.item[itemId];
      const least = toNumber(fields(item?.[ItemColumn.useParam])[0] ?? '');
      return item?.[ItemColumn.useKind] === COUPON && least <= total;
    });
  }

  /** Buys; with coupons that fit, the player chooses one first. */
  toBuy(row: StoreRow, count: number, total = count * this.getPriceToday(row)): void {
    const coupons = this.couponsFor(row, total);
    if (coupons.length === 0) StoreModel.ins().send1(row.id, count, Long.Zero);
    else uim.show(727, { data: { items: coupons, cfg: row, count }, args: [] });
  }

  /** The sponsors' shop has something to show. */
  getBuyZanZhuStore(): boolean {
    const rows = this.storeListDic[StoreData.Store_zanzhu] ?? [];
    return rows.some((row) => row.showCondition && checkCondition(row.showCondition));
  }

  /** Whether today's price of one is held. */
  canPay(row: StoreRow): boolean {
    return checkCostItems(`${row.moneyType}#${this.getPriceToday(row)}`, true);
  }

  /** Something of the handbook shop has become buyable: rows of a group only after the group's own goods. */
  checkHandbookHint(): boolean {
    const rows = this.storeListDic[StoreData.Store_handbook] ?? [];
    return rows.some((row) => {
      const group = cm.store[row.storeGroup];
      return (
        !!row.buyCondition &&
        this.canPay(row) &&
        this.getLimitCount(row) > 0 &&
        (!group || this.getLimitCount(group) === 0) &&
        checkCondition(row.showCondition) &&
        checkCondition(row.buyCondition)
      );
    });
  }

  /** A free gift of the discount page can be taken now. */
  getStoreDiscountHint(): boolean {
    if (!checkOpenLevel(520, 3)) return false;
    const gifts = gd.gifts.getConfigByActId(DISCOUNT_ACTIVITY);
    return gifts.some((gift) => !gift.button && gd.gifts.isFreeNow(gift));
  }
}
