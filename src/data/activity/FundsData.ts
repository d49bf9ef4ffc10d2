import type { RowOf } from '#config/tables';
import type { ActivityRow } from '#logic/activities/running';
import { checkShowPageBtn } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { fields, numberAt, toNumber } from '#logic/text/joined';
import { daysBetween } from '#logic/time/dailyEvents';
import { DAY_MS, secondsLeft, serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type FundRow = RowOf<'activityCZJiJin'>[number];
type Card = NonNullable<Sent<244>['valueCarBean'][number]>;
type CardDay = RowOf<'valuecardCfg'>[number];

const CARD_WINDOW = 244;
/** After thirty days the rewards of a card begin anew. */
const CARD_DAYS = 30;
/** The group of the row that ends a list. */
const END = -1;

/** The row that a fund has come to is reached and not claimed. */
function canClaim(
  fund: { cfgId: number; rewardList: readonly number[] } | undefined,
  row: FundRow | null | undefined,
  day: number,
): boolean {
  return !!fund?.cfgId && !!row && !fund.rewardList.includes(fund.cfgId) && day >= row.day;
}

/** Funds that a recharge activates, and value cards. */
export class FundsData extends EventData {
  czJiJinDataDic: Record<number, Sent<187> | undefined> = {};
  qiYuDataDic: Record<number, Sent<195> | undefined> = {};
  /** The first recharges are all claimed: the adventure fund wants to be looked at. */
  qiYuFirstRedhint = false;
  /** What the login fund counts, each a key and a value joined by "&". */
  jijin?: Sent<198>;
  chaoZhiInfoList: Card[] = [];
  /** How often the free gift of the day was taken. */
  chaoZhiDayFreeGiftCount = 0;
  twoCardInfo?: Sent<315>;

  updateCZJiJinData = (fund: Sent<187>): void => this.put(this.czJiJinDataDic, fund, 614);
  updateQiYuData = (fund: Sent<195>): void => this.put(this.qiYuDataDic, fund, 638);
  updateJinfo = (texts: Sent<198>): void => this.keep('jijin', texts, 632);

  // The growth fund: one row after another.

  getCZJiJinData(activityId: number): Sent<187> | undefined {
    return this.czJiJinDataDic[activityId];
  }

  getCZJiJinConfig(activityId: number, id: number): FundRow | null {
    return cm.activityCZJiJin[activityId]?.find((row) => row.id === id) ?? null;
  }

  getCZJiJinDay(activityId: number): number {
    return this.czJiJinDataDic[activityId]?.roundDay ?? 0;
  }

  /** All days of all rounds are claimed. The last row only says that the fund ends there. */
  isCZJiJinOver(activityId: number): boolean {
    const claimed = this.czJiJinDataDic[activityId]?.rewardList ?? [];
    const days = (cm.activityCZJiJin[activityId] ?? []).filter(({ group }) => group > 0);
    return days.length > 0 && days.every(({ id }) => claimed.includes(id));
  }

  getCZJiJinRedhint(activityId: number): boolean {
    const fund = this.czJiJinDataDic[activityId];
    const row = fund && this.getCZJiJinConfig(activityId, fund.cfgId);
    return canClaim(fund, row, this.getCZJiJinDay(activityId));
  }

  // The adventure fund.

  getQiYuData(activityId: number): Sent<195> | undefined {
    return this.qiYuDataDic[activityId];
  }

  getQiYuConfig(activityId: number, id: number): FundRow | null {
    return cm.activityQiYuCfg[activityId]?.find((row) => row.id === id) ?? null;
  }

  /** Calendar days since the recharge, which is the first. */
  getQiYuDay(activityId: number): number {
    const recharged = this.qiYuDataDic[activityId]?.rechargeTime.toNumber();
    return recharged ? daysBetween(recharged, serverNow()) + 1 : 0;
  }

  getQiYuRedHint(activityId: number): boolean {
    const fund = this.qiYuDataDic[activityId];
    return canClaim(fund, fund && this.getQiYuConfig(activityId, fund.cfgId), this.getQiYuDay(activityId));
  }

  isQiYuFinish(activityId: number): boolean {
    const fund = this.qiYuDataDic[activityId];
    if (!fund?.rewardList.includes(fund.cfgId)) return false;
    const next = this.getQiYuConfig(activityId, fund.cfgId + 1);
    return !next || next.group === END;
  }

  // The login fund.

  getJlist(): RowOf<'ActJijinDic'>[] {
    return inOrder(cm.ActJijinDic);
  }

  getJinfoBytype(key: string): string | null {
    const entry = this.jijin?.map((text) => fields(text, '&')).find(([name]) => name === key);
    return entry?.[1] ?? null;
  }

  getPayTime(): number {
    return toNumber(this.getJinfoBytype('SWORD_FUND_RECHARGE_TIME'));
  }

  getJijinLoginDay(): string | null {
    return this.getJinfoBytype('SWORD_FUND_LOGIN');
  }

  /** Days between now and the end of the fund. */
  getActJDay({ overTime }: ActivityRow): number {
    if (!this.getPayTime()) return 0;
    return Math.ceil(Math.abs(serverNow() - (gd.serv.openTime + DAY_MS * overTime)) / DAY_MS);
  }

  /** 0 not reached, 1 to be claimed, 2 claimed. */
  getOneState(id: number, activityId: number): number {
    const row = cm.ActJijinDic[id];
    const activity = cm.activitys[activityId];
    const { openDay } = gd.serv;
    const isOpen = !!activity && activity.startTime <= openDay && openDay <= activity.overTime;
    if (!row || !isOpen || !this.getPayTime() || toNumber(this.getJijinLoginDay()) < row.day) return 0;
    return this.getJinfoBytype(`${row.day}#${activityId}`) === '1' ? 2 : 1;
  }

  checkjijinHint(): boolean {
    return this.getJlist().some(({ id, activityId }) => this.getOneState(id, activityId) === 1);
  }

  checkjihuo(): boolean {
    return this.getJlist().some(({ id, activityId }) => this.getOneState(id, activityId) > 0);
  }

  // Value cards.

  chaoZhiShuangKa({ dayFreeGiftCount, valueCarBean }: Sent<244>): void {
    this.chaoZhiDayFreeGiftCount = dayFreeGiftCount;
    for (const card of present(valueCarBean)) {
      const place = this.chaoZhiInfoList.findIndex(({ type }) => type === card.type);
      if (place < 0) this.chaoZhiInfoList.push(card);
      else this.chaoZhiInfoList[place] = card;
    }
    this.sendNotif(717);
  }

  private boughtCards(): Card[] {
    return this.chaoZhiInfoList.filter(({ beginTime, endTime }) => endTime > beginTime);
  }

  /** What each bought card gives today, by type. */
  get valueCardCfgMap(): Record<number, CardDay | undefined> {
    const today = ({ type, beginTime }: Card) => {
      const day = Math.ceil((serverNow() - beginTime * 1000) / DAY_MS) % CARD_DAYS || CARD_DAYS;
      return cm.valuecardCfg[type]?.[day];
    };
    return Object.fromEntries(this.boughtCards().map((card) => [card.type, today(card)]));
  }

  /** A card's reward of the day, or the free gift, can be taken. */
  checkChaoZhiShuangKaHint(): boolean {
    if (!checkShowPageBtn(CARD_WINDOW, 0)) return false;
    const today = this.valueCardCfgMap;
    return (
      this.chaoZhiDayFreeGiftCount === 0 ||
      this.boughtCards().some(({ type, reward }) => !!today[type] && !reward.includes(today[type].id))
    );
  }

  /** Whether the card of an activity is in use; with an item, only the card that it stands for. */
  checkOpenYuekaByActId(activityId: number, itemId = 0): boolean {
    const row = inOrder(cm.valuecardrewardCfg).find(({ actId }) => actId === activityId);
    if (!row || (itemId && row.rateItem && numberAt(row.rateItem, 0) !== itemId)) return false;
    const card = this.boughtCards().find(({ type }) => type === row.type);
    return !!card && secondsLeft(card.endTime) > 0;
  }

  updateTwoCardInfo = (cards: Sent<315>): void => this.keep('twoCardInfo', cards, 807);

  /** A day of one of the twin cards can be claimed. */
  getTwoCardHint(type: number): boolean {
    const card = present(this.twoCardInfo?.beanList).findLast((bean) => bean.type === type);
    if (!card?.buyTime) return false;
    return (cm.twoCard[type]?.[card.style] ?? []).some(
      ({ id, day }) => day <= this.checkDay(card.buyTime) && !card.rewardList.includes(id),
    );
  }

  /** The day of a purchase made at a server second; its own day is the first. */
  checkDay(buyTime: number): number {
    const nextMidnight = gd.serv.curZeroTime + DAY_MS;
    return Math.max(1, Math.ceil((nextMidnight - buyTime * 1000) / DAY_MS));
  }
}
