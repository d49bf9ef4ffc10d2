import { isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { ZhuanshengModel } from '#net/models/ZhuanshengModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { allowance } from '../shapes/allowance';

export type GiftRecord = Reply<typeof ZhuanshengModel, 7>;
type Entry = { key: number; value: number };
type Gift = (typeof cm.tongyong)[number];

/** Gifts taken in the game; the others are paid. */
const FREE = 1;
/** The activity of the store's daily purchases. */
const DAILY_PURCHASE = 401002;

/**
 * The general gifts: rows of `tongyong` that some twenty activity pages, the store and a few growth windows give away
 * or sell. The server counts the purchases and sends them by activity.
 */
export class GiftsData extends DataBase {
  /** What the server last told of each activity. */
  tongYongGiftInfoMessage: Record<number, GiftRecord> = {};
  /** How often each gift was bought. */
  giftBuyTimeData: Record<number, number> = {};
  /** The activities whose pages were opened since the login. */
  isFirstOpenLim: Record<number, boolean> = {};
  private readonly rowsByActivity = new Map<number, Gift[]>();

  updateTongYongGiftInfo(record?: GiftRecord): void {
    if (record) this.tongYongGiftInfoMessage[record.activityId] = record;
    for (const { key, value } of present(record?.info)) if (key) this.giftBuyTimeData[key] = value;
    this.sendNotif(609);
  }

  /** Asks for the counts of an activity that runs. */
  reqTongYongGiftInfo(activityId: number): void {
    if (isRunning(activityId)) ZhuanshengModel.ins().send6(activityId);
  }

  /** Asks for the counts of the daily purchases unless they are known. */
  checkReqDailyPurchase(): void {
    if (!this.tongYongGiftInfoMessage[DAILY_PURCHASE]) this.reqDailyPurchase();
  }

  reqDailyPurchase(): void {
    const isOpen = checkOpenLevel(520, 2) && checkCondition(cm.activitys[DAILY_PURCHASE]?.conditions);
    if (isOpen) this.reqTongYongGiftInfo(DAILY_PURCHASE);
  }

  getTongYongGiftInfoByActivityId(activityId: number): GiftRecord['info'] {
    return this.tongYongGiftInfoMessage[activityId]?.info ?? [];
  }

  getTongYongGiftInfoMapByActivityId(activityId: number): Record<number, Entry> {
    return byGift(this.tongYongGiftInfoMessage[activityId]?.info);
  }

  /** The player's choice for gifts that have one. */
  getTongYongGiftZixuanMapByActivityId(activityId: number): Record<number, Entry> {
    return byGift(this.tongYongGiftInfoMessage[activityId]?.ziXuan);
  }

  /** The last purchases in server seconds. */
  getTongYongGiftBuyTimeMapByActivityId(activityId: number): Record<number, Entry> {
    return byGift(this.tongYongGiftInfoMessage[activityId]?.buyTime);
  }

  /** The gifts of an activity in the table's order: always the same list. */
  getConfigByActId(activityId: number): Gift[] {
    let rows = this.rowsByActivity.get(activityId);
    if (!rows) {
      rows = inOrder(cm.tongyong).filter(({ activityid }) => activityid === activityId);
      this.rowsByActivity.set(activityId, rows);
    }
    return rows;
  }

  getGiftCountData(gift: Gift): [left: number, bought: number, total: number] {
    const added = gift.addedtime && checkCondition(gift.timecondition) ? gift.addedtime : 0;
    const { left, used, total } = allowance(gift.time, added, this.giftBuyTimeData[gift.id] ?? 0);
    return [left, used, total];
  }

  /** Whether the wait after the last purchase is over, and else when; the n-th wait follows the n-th purchase. */
  isAcceptTime(waits: string, lastBought = 0, bought = 0): { isAcceptTime: boolean; endTime: number } {
    const wait = bought > 0 ? numberAt(waits, bought - 1) : 0;
    const endTime = lastBought + wait;
    const isOver = wait === 0 || endTime <= Math.floor(serverNow() / 1000);
    return isOver ? { isAcceptTime: true, endTime: 0 } : { isAcceptTime: false, endTime };
  }

  /** The page was not opened since the login. */
  checkFirstOpenLayer(activityId: number): boolean {
    return !!activityId && !this.isFirstOpenLim[activityId];
  }

  /** Something is given away by an activity. */
  givesAway = (activityId: number): boolean =>
    this.getConfigByActId(activityId).some(({ type }) => type === FREE);

  /** A running activity has a free gift left. */
  shenBingZhiGouRedPoint(activityId: number): boolean {
    return isRunning(activityId) && this.hasFreeGift(this.getConfigByActId(activityId), activityId);
  }

  hasFreeGift(gifts: readonly (Gift | undefined)[], activityId: number): boolean {
    return gifts.some((gift) => gift && this.isFreeNow(gift, activityId));
  }

  /** A free gift can be taken now; what the server doesn't list can't be had. */
  isFreeNow(gift: Gift, activityId = gift.activityid): boolean {
    const { id, type, show, condition, accepttime } = gift;
    if (type !== FREE || !this.getTongYongGiftInfoMapByActivityId(activityId)[id]) return false;
    const [left, bought] = this.getGiftCountData(gift);
    const last = this.getTongYongGiftBuyTimeMapByActivityId(activityId)[id]?.value;
    const isOpen = checkCondition(show) && checkCondition(condition);
    return left > 0 && isOpen && this.isAcceptTime(accepttime, last, bought).isAcceptTime;
  }

  /** A free gift of the store's daily purchases can be taken now. */
  checkDailyPurchaseHint(): boolean {
    return this.getConfigByActId(DAILY_PURCHASE).some((gift) => this.isFreeNow(gift));
  }
}

const byGift = (entries: GiftRecord['info'] | undefined): Record<number, Entry> =>
  Object.fromEntries(present(entries).map((entry) => [entry.key, entry]));
