/*
 * Adapts the shared ring hunt to one fixed activity. It sends hunts under that activity's id and
 * passes on the finds once the server reports them. The bar shows how far the hunt count is
 * towards the next box.
 */
import { Notif } from '#data/Notif';
import type { Hunt } from '#data/hunts/XunBaoData';
import { rowsWith } from '#logic/rows';
import { HuntModel } from '#net/models/HuntModel';
import { cm, gd } from '#registry';
import type { Deal } from '#ui/units/common/Act';
import { RingHunt } from '../RingHunt';

const ACTIVITY = 103701;
const MOST = 499;

/** The hunt for special rings. */
export class SpecialHunt extends RingHunt {
  static readonly showTypes = [ACTIVITY];
  protected override readonly title = 'word_tjxb';
  protected override readonly reports = { played: true, skipped: false };
  protected override rulesText = () => 0;
  protected override showcase = () => '40041076#1';

  /**
   * The check runs before the hint is read; keep that order. Only offers of more than one hunt can
   * show the dot.
   */
  protected override dealOf(times: number): Deal {
    gd.rewardDots.checkRongyaobaozangHint();
    return { ...super.dealOf(times), dot: times > 1 && gd.rewardDots.rongyaobaozangHint };
  }

  /**
   * The last row with a positive `num` sets the cycle: 500 gives a bar of 499, and 1234 hunts
   * stand at 234. Without such a row, `MOST` applies.
   */
  protected override luckBar = (): { now: number; most: number } => {
    const boxes = rowsWith(cm.fortreasures, 'activityId', this.row.id).filter(({ num }) => num > 0);
    const most = (boxes.at(-1)?.num ?? MOST + 1) - 1;
    return { now: gd.huntCounts.teJieXunbaoCount % (most + 1), most };
  };

  protected hunt(times: number): void {
    HuntModel.ins().send11(ACTIVITY, times);
  }

  override update(id: number, hunt?: unknown): void {
    if (id !== Notif.HUNTED) return;
    const found = hunt as Hunt<12>;
    // Results of hunts in other activities arrive under the same notification, so the id is
    // compared first.
    if (found.activityId === this.row.id) this.takeFinds(found.item, this.prizes().toReversed());
  }
}
