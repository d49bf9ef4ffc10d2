/*
 * Keeps the latest server state of several draw events and works out from it whether a hint should
 * show. The update methods store a message, mostly under its activity id, and notify listeners;
 * the check methods later compare that stored state with the configuration tables in cm. Until a
 * message has arrived, the checks that depend on it answer false. The round-based draw goes
 * further: its round and won prizes decide the number of the next draw, and that number decides
 * the price.
 */
import type { RowOf } from '#config/tables';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { Global, globalNumber } from '#logic/globals';
import { callsForPay } from '#logic/items/costs';
import { present } from '#logic/lists';
import { groupBy, inOrder, rowsBy, rowsWith } from '#logic/rows';
import { entries, numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Sent } from './ActivityData';
import { EventData } from './EventData';

type Prize = RowOf<'choujiang'>;
type Cost = RowOf<'choujiangcost'>;
type Card = NonNullable<Sent<169>['FanPaiInfoBean'][number]>;
type Dial = Sent<29>;

const SECRET_TREASURE = 38;

/** Draws: rounds of prizes, wheels, eggs, cards, lucky numbers. */
export class DrawsData extends EventData {
  /** The draw that is in progress, and who has won what. */
  luckyDrawData?: Sent<310>;
  luckyDrawRecord?: Sent<308>;
  /**
   * In these records the key is the activity id, and a missing entry means that no state has been
   * stored for that activity.
   */
  ruyiZhuanpan: Record<number, Sent<229> | undefined> = {};
  ruyiJilu: Record<number, Sent<231> | undefined> = {};
  fuliWheelInfo: Record<number, Sent<87> | undefined> = {};
  fuliWheelInfo2: Record<number, Sent<213> | undefined> = {};
  zjdData: Record<number, Sent<247> | undefined> = {};
  fanpaiInfo: Record<number, Card[] | undefined> = {};
  xydialReward: Record<number, Sent<39> | undefined> = {};
  dialData: Record<number, Dial | undefined> = {};
  tianXuanInfo: Sent<207> | null = null;
  luckyDuoKuiData?: Sent<317>;
  baoJiHaoLi?: Sent<323>;
  baoJiHaoLiRes?: Sent<325>;
  /** The page of the multiplied packs was not opened since the login. */
  baoJiHaoLiRed = true;
  miBaoHaoLi: Sent<203> | null = null;

  /** Prizes by activity and round. */
  get chouJiangCfgs(): Record<number, Record<number, readonly Prize[]> | undefined> {
    // The getter groups the rows anew at each read, so a caller that loops should hold on to the
    // result.
    const rounds = (prizes: readonly Prize[]) => Object.fromEntries(groupBy(prizes, ({ round }) => round));
    return Object.fromEntries(
      [...rowsBy(cm.choujiang, 'activityid')].map(([id, rows]) => [id, rounds(rows)]),
    );
  }

  /** What the first, second ... draw of a round costs, by activity. */
  get luckyDrawCost(): Record<number, Record<number, Cost> | undefined> {
    // Costs are numbered by their place in the table, starting at 1: the third row of an activity
    // is the price of draw 3. Reordering the rows changes the prices.
    const numbered = (costs: readonly Cost[]) =>
      Object.fromEntries(costs.map((row, place) => [place + 1, row]));
    return Object.fromEntries(
      [...rowsBy(cm.choujiangcost, 'activityid')].map(([id, rows]) => [id, numbered(rows)]),
    );
  }

  updateLuckyDrawData = (state: Sent<310>): void => this.keep('luckyDrawData', state, 803);
  getLuckyDrawRecord = (record: Sent<308>): void => this.keep('luckyDrawRecord', record, 805);
  /**
   * The result is not stored; it only travels with the notification.
   */
  getLuckyDrawResul = (result: Sent<312>): void => this.sendNotif(804, result);

  private prizesOfRound(activityId: number): readonly Prize[] {
    // Without a state the round counts as 0, and a round without rows gives an empty list.
    return this.chouJiangCfgs[activityId]?.[this.luckyDrawData?.round ?? 0] ?? [];
  }

  /** The number of the next draw of the round. */
  getDrawAllRewardCount(activityId: number): number {
    const won = this.luckyDrawData?.rewardList ?? [];
    // Only won prizes of the current round count, so the number starts again at 1 in a new round.
    // With two of its prizes won, the next draw is number 3.
    return 1 + this.prizesOfRound(activityId).filter(({ id }) => won.includes(id)).length;
  }

  isDrawAllRewards(activityId: number): boolean {
    const rounds = Object.keys(this.chouJiangCfgs[activityId] ?? {}).length;
    // This relies on rounds being numbered from 1 without gaps: with three rounds configured, the
    // answer turns true at round 4.
    return (this.luckyDrawData?.round ?? 0) > rounds;
  }

  luckyDrawRedPoint(activityId: number): boolean {
    const state = this.luckyDrawData;
    if (!state || !checkCondition(cm.activitys[activityId]?.conditions)) return false;
    // Past the last round the prize list is empty, so nothing is left and no hint shows, whatever
    // the price lookup gives.
    const isLeft = this.prizesOfRound(activityId).some(({ id }) => !state.rewardList.includes(id));
    const price = this.luckyDrawCost[activityId]?.[this.getDrawAllRewardCount(activityId)]?.cost;
    return isLeft && callsForPay(price);
  }

  checkLuckyDrawRedPoint(): boolean {
    const activities = [...rowsBy(cm.choujiangcost, 'activityid').keys()];
    return activities.some((id) => isRunning(id) && this.luckyDrawRedPoint(id));
  }

  /** A draw is left of a wheel that takes a stake each time, and the next stake is held. */
  checkStakeWheelHint({ id, remarks }: ActivityRow): boolean {
    const { canDrawCount = 0, roundTimes = 0 } = this.fuliWheelInfo[id] ?? {};
    // The row of global that remarks names lists the stakes in order, and roundTimes is a
    // zero-based index into it: after two draws the third stake is tested.
    return canDrawCount > 0 && callsForPay(entries(cm.global[remarks]?.value)[roundTimes]);
  }

  updateRuyiData(wheel: Sent<229>): void {
    this.put(this.ruyiZhuanpan, wheel, 697);
    this.recheck(wheel.activityId);
  }

  updateRuyiJilu = (wishes: Sent<231>): void => this.put(this.ruyiJilu, wishes, 698);
  updateRuyiResult = (result: Sent<230>): void => this.sendNotif(699, result);

  ChckHasZpCount(activityId: number): boolean {
    return (this.ruyiZhuanpan[activityId]?.residueCount ?? 0) > 0;
  }

  updateFuliWheelInfo(wheel: Sent<87>): void {
    // The wheel is stored before the recheck, so that checks such as checkStakeWheelHint read the
    // new counts.
    this.fuliWheelInfo[wheel.activityId] = wheel;
    this.recheck(wheel.activityId);
    this.sendNotif(144, wheel.thisIndex);
  }

  updateFuliWheel2Info(wheel: Sent<213>): void {
    // The second wheel has its own record but shares notification 144 with the first, so listeners
    // hear of both.
    this.fuliWheelInfo2[wheel.activityId] = wheel;
    this.recheck(wheel.activityId);
    this.sendNotif(144, wheel.thisIndex);
  }

  setDialInfo(dial: Dial): void {
    this.dialData[dial.activityId] = dial;
    this.recheck(dial.activityId);
  }

  setXyDialRewardInfo = (reward: Sent<39>): void => this.put(this.xydialReward, reward, 147, reward);
  updateZaJinDan = (eggs: Sent<247>): void => this.put(this.zjdData, eggs, 721);

  /** A hammer is left. The server is asked for the eggs once, and anew after a lost connection. */
  checkZaJinDanHint(activityId: number): boolean {
    // The answer rests on what is stored at this moment; a reply to the request below counts from
    // a later call on.
    const eggs = this.zjdData[activityId];
    this.askOnce(`eggs ${activityId}`, () => ActivityModel.ins().send245(activityId));
    return !!eggs && eggs.count >= 1;
  }

  updateFanpai({ activityId, FanPaiInfoBean }: Sent<169>): void {
    // The full message replaces the whole list, while updateSingleFanpai adds to it.
    this.fanpaiInfo[activityId] = present(FanPaiInfoBean);
  }

  updateSingleFanpai({ activityId, FanPaiInfoBean }: Sent<175>): void {
    // A message without a card leaves the list alone, yet listeners are still notified. Cards are
    // appended without a test for duplicates.
    if (FanPaiInfoBean) (this.fanpaiInfo[activityId] ??= []).push(FanPaiInfoBean);
    this.sendNotif(591, FanPaiInfoBean);
  }

  updateTianXuanInfo = (draw: Sent<207>): void => this.keep('tianXuanInfo', draw, 646);
  setLuckyDuoKuiData = (draw: Sent<317>): void => this.keep('luckyDuoKuiData', draw, 810);

  updateBaoJiHaoLi = (packs: Sent<323>): void => this.keep('baoJiHaoLi', packs, 811);
  updateBaoJiHaoLiRes = (result: Sent<325>): void => this.keep('baoJiHaoLiRes', result, 812, result.rate);

  /** A number of multiplied packs has earned a reward. */
  checkBaoJiHaoLiRed(activityId: number): boolean {
    const state = this.baoJiHaoLi;
    if (!state) return false;
    const { createDay } = gd.serv;
    // Both ends of the range are included, and where ranges overlap the later row wins. A missing
    // number reads as 0, so a row with only a start of 5 matches no day.
    const pack = rowsWith(cm.baojihaoli, 'activityId', activityId).findLast((row) => {
      const [from = 0, to = 0] = numbers(row.createDay);
      return from <= createDay && createDay <= to;
    });
    return (cm.baojihaoli_count[pack?.id ?? 0] ?? []).some(
      ({ id, count }) => count <= state.count && !state.rewardList.includes(id),
    );
  }

  updateMiBaoHaoLi = (gifts: Sent<203>): void => this.keep('miBaoHaoLi', gifts, 636);

  checkMiBaoHaoLiHint(): boolean {
    const state = this.miBaoHaoLi;
    // A threshold is met when times equals it exactly, and one met but unclaimed reward is enough.
    return (
      !!state &&
      (cm.treasuryCountCfg[SECRET_TREASURE] ?? []).some(
        ({ id, times }) => times <= state.times && !state.reward.includes(id),
      )
    );
  }

  /** Spins are left or have earned something, or the hunt's warehouse holds something. */
  checkLuckyRouletteHint(row: ActivityRow | undefined): boolean {
    const spins = gd.luckyRoulerre.luckyRouletteData;
    if (!row || !gd.activity.activitygroups[row.group]) return false;
    // The warehouse is looked at before the spins, so it can raise the hint even while no spin
    // state has arrived.
    if (gd.huntStorage.checkXunbaoRecycleHint()) return true;
    return (
      !!spins &&
      (spins.totalCount > spins.usedCount ||
        inOrder(cm.zhuanpanbaodi[row.id]).some(
          ({ id, times }) => times <= spins.usedCount && !spins.rewardList.includes(id),
        ))
    );
  }
  /**
   * Stays undefined until the first message, and checkWishInfoRed answers false until then.
   */
  wishInfo?: Sent<288>;
  /** The seconds online that earn a wish. */
  readonly onlineTime = 3600;

  updateWishInfo = (wishes: Sent<288>): void => this.keep('wishInfo', wishes, 777);

  checkWishInfoRed(): boolean {
    if (!this.wishInfo) return false;
    const earned = Math.floor(this.wishInfo.onlineTime / this.onlineTime);
    // The daily limit caps what time online can earn. At 7500 seconds two full hours count, so
    // with a limit of 3 and one reward taken the hint shows; with two taken it does not.
    return Math.min(earned, globalNumber(Global.WISHES_A_DAY)) > this.wishInfo.rewardList.length;
  }
}
