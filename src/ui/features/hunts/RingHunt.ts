/*
 * Fills the ring page for hunts that are paid with tickets: prizes, prices, title, showcase and
 * the bar towards the grand prize. RingPage drives it: its draw calls drawButtons every time, but
 * prizes and drawState only while no draw is running, so the ring and the bar don't change under
 * the animation. Subclasses say what the bar counts, which rules text applies and what the middle
 * shows, and they send the hunt itself.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import type { Joined } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Deal } from '#ui/units/common/Act';
import type { Prize } from '#ui/units/draws/Prize';
import { rewardCells } from '#ui/units/rewardCells';
import { paysHunt } from './hunting';
import { RingPage } from './RingPage';

const [EXCHANGE, RULES] = [594, 749];

/** Hunts for twenty prizes, one or ten at once, paid with tickets. */
export abstract class RingHunt extends skinned(RingPage, 'RingHuntPageSkin') {
  protected override subjects = () => [
    gd.kept,
    gd.xunbao,
    gd.huntCounts,
    gd.huntStorage,
    gd.angler,
    gd.activity,
    gd.bag,
  ];
  protected readonly title: string = 'word_rycj_1';
  /** The hunts that count for the grand prize, and how many bring it. */
  protected abstract luckBar: () => { now: number; most: number };
  /** A text of the language table; 0 for the activity's description. */
  protected abstract rulesText: () => number;
  /** What the middle shows. */
  protected abstract showcase: () => Joined;

  /**
   * Odds are kept by activity type here, not by the row id that RingPage uses, and HuntOddsPop
   * gets this key.
   */
  protected override get oddsOf(): number {
    return this.row.activityType;
  }

  protected rows(): RowOf<'treasuryReward'>[number][] {
    return inOrder(cm.treasuryReward[this.row.id]).filter(({ conditions }) => checkCondition(conditions));
  }

  protected prizes(): Prize[] {
    // The row id becomes the prize's key, by which a win can be traced to its place on the ring.
    return this.rows().map(({ id, itemId, special }) => ({ key: id, item: itemId, special: special > 0 }));
  }

  protected costOf(times: number): Joined {
    // Looked up by type and by the number of draws itself, not by a button's position; an
    // unconfigured number gives undefined.
    return cm.treasuryCost[this.row.activityType]?.[times]?.cost;
  }

  protected ready(times: number): boolean {
    return paysHunt(this.costOf(times));
  }

  protected dealOf(times: number): Deal {
    return { caption: `抽 ${times} 次`, price: this.costOf(times) };
  }

  protected override myCreated(): void {
    super.myCreated();
    this.img_title.source = this.title;
    // Set once on creation, with the first reward cell or null when the showcase is empty.
    this.item_show.data = rewardCells(this.showcase(), { hidebg: true, showeff: false })[0] ?? null;
    onTap(this.btn_tips, () => uim.showOrHide(RULES, new UIData(this.rulesText(), this.row.description)));
    onTap(this.txt_duihuan, () => uim.showOrHide(EXCHANGE, new UIData(this.row.activityType)));
  }

  protected drawButtons(): void {
    for (const button of [this.btn_one, this.btn_ten]) this.luck.offer(button, this.dealOf(button.times));
  }

  protected drawState(): void {
    const { now, most } = this.luckBar();
    // The label closes over this call's numbers, so it has to be replaced with every redraw.
    this.bar.labelFunction = () => `${now}/${most}`;
    this.bar.maximum = most;
    this.bar.value = now;
  }
}
