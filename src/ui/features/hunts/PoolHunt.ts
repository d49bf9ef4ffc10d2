/*
 * Base for hunt pages that draw from a pool of prizes without an animation. Subclasses supply the
 * buttons, the check before a hunt and the counts; this class prices the buttons, sends the hunt
 * through its Draw and shows the finds. The result doesn't return from the call: it arrives as a
 * HUNTED notification in update, goes to luck.take and from there to showFound. Counts, storage
 * and bag are read from the shared gd state at each redraw.
 */
import { Notif } from '#data/Notif';
import type { Hunt } from '#data/hunts/XunBaoData';
import { huntClaims } from '#data/hunts/huntClaims';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { present } from '#logic/lists';
import type { Joined } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { HuntModel } from '#net/models/HuntModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import type { Deal } from '#ui/units/common/Act';
import type { CostButton } from '#ui/units/common/CostButton';
import { Draw } from '#ui/units/draws/Draw';
import { rewardCells } from '#ui/units/rewardCells';
import { summed } from './hunting';

const WAREHOUSE = 584;
/** Rewards for numbers of hunts come in rounds of so many. */
const ROUND = 8;
/** More finds show by their kinds. */
const ONE_BY_ONE = 20;

/** Hunts among many prizes without a wheel: what was found shows at once, and can be hunted for again. */
export abstract class PoolHunt extends skinned(ActivityPage, 'PoolHuntSkin') {
  protected override subjects = () => [
    gd.kept,
    gd.digs,
    gd.xunbao,
    gd.huntCounts,
    gd.huntStorage,
    gd.bag,
    gd.recharge,
  ];
  /**
   * The order is ready, then send; over runs once update has handed the result to take.
   */
  protected readonly luck = new Draw<Hunt<12>>(this, {
    ready: (times) => this.ready(times),
    send: (times) => HuntModel.ins().send11(this.row.id, times),
    over: (found) => this.showFound(found),
    changed: () => this.redraw(),
  });

  /** Whether so many hunts can be made; tells or opens what is missing. */
  protected abstract ready(times: number): boolean;
  protected abstract buttons(): readonly CostButton[];
  protected abstract drawCounts(): void;
  protected abstract readonly verb: string;

  /** What so many hunts take. */
  protected costOf(times: number): Joined {
    const ways = cm.fortreasureCost[this.row.id] ?? [];
    // The cost rows are matched to buttons by position. If the buttons make 1, 10 and 50 hunts,
    // asking for 10 finds position 1 and takes the second row's cost; a number that no button has
    // gives undefined.
    return ways[this.buttons().findIndex((button) => button.times === times)]?.cost;
  }

  protected dealOf(times: number): Deal {
    return { caption: `${this.verb}${times}次`, price: this.costOf(times) };
  }

  /** How many the button beside the finds makes. */
  protected get timesAgain(): number {
    return this.luck.times;
  }

  protected get hunts(): number {
    return gd.huntCounts.activityXunBaoCountList[this.row.id] ?? 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = BagEquipRender;
    this.won.keepIn(this.btn_ku);
    onTap(this.btn_ku, () => uim.showOrHide(WAREHOUSE));
  }

  override refr(): void {
    super.refr();
    this.ask();
  }

  private ask(): void {
    ActivityModel.ins().send211(this.row.id);
    HuntModel.ins().send33(this.row.id);
  }

  override update(id: number, news?: unknown): void {
    // What the server counts per day is stale after midnight, so the same two requests as on
    // opening go out again.
    if (id === Notif.NEW_DAY) this.ask();
    if (id !== Notif.HUNTED) return;
    const found = news as Hunt<12>;
    // Results of other hunt activities arrive under the same notification and are left to their
    // own pages.
    if (found.activityId === this.row.id) this.luck.take(found);
  }

  protected showFound({ item }: Hunt<12>): void {
    const finds = present(item).map(({ itemId, count }) => `${itemId}#${count}`);
    // Exactly 20 finds still show one by one; from 21 on they are summed.
    this.won.show(finds.length > ONE_BY_ONE ? summed(item) : finds.join('&'));
  }

  protected pool() {
    return inOrder(cm.treasuryReward[this.row.id]).filter(({ conditions }) => checkCondition(conditions));
  }

  protected override draw(): void {
    const ways = cm.fortreasureCost[this.row.id] ?? [];
    // Has to run before the offers below, since costOf finds a price through the times set on the
    // buttons. A button without a configured row keeps the times it has.
    for (const [place, button] of this.buttons().entries()) button.times = ways[place]?.times ?? button.times;
    for (const button of this.buttons()) this.luck.offer(button, this.dealOf(button.times));
    const again = this.dealOf(this.timesAgain);
    this.won.offer(this.luck, { ...again, caption: `再${again.caption}` }, this.timesAgain);
    this.updateHint(this.btn_ku, gd.huntStorage.xunbaoRecycleFlag);
    this.drawPool();
    this.drawCounts();
  }

  protected drawPool(): void {
    // Only the first cell of each prize is shown, and prizes without a cell are skipped.
    this.list.show(this.pool().flatMap(({ itemId }) => rewardCells(itemId)[0] ?? []));
  }

  /** The rewards of the round that the player is in: the next one opens when all of it are claimed. */
  protected round(): { claims: Claim[]; round: number; rounds: number } {
    const all = huntClaims(this.row.id, this.hunts);
    const rounds = Math.ceil(all.length / ROUND);
    const claimed = all.filter(({ state }) => state === 'claimed').length;
    // With 24 rewards there are 3 rounds: 8 claimed gives floor(8 / 8) + 1 = 2, so rewards 9 to 16
    // show. With all 24 claimed the sum is 4, held at 3 so that the last round stays. Without
    // rewards rounds is 0, yet round is still 1 and claims is empty.
    const round = Math.max(1, Math.min(rounds, Math.floor(claimed / ROUND) + 1));
    return { claims: all.slice((round - 1) * ROUND, round * ROUND), round, rounds };
  }
}
