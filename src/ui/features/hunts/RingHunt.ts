import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import type { Joined } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { UIData } from '#ui/framework/UIData';
import type { Deal } from '#ui/units/common/Act';
import { Draw } from '#ui/units/draws/Draw';
import type { Prize } from '#ui/units/draws/Prize';
import { rewardCells } from '#ui/units/rewardCells';
import { paysHunt } from './hunting';

type PrizeRow = RowOf<'treasuryReward'>[number];

const [WAREHOUSE, EXCHANGE, ODDS, RULES] = [584, 594, 632, 749];
const SEEN = 1;

/** Draws on a ring of twenty prizes, one or ten at once. What they bring goes to the warehouse of hunts. */
export abstract class RingHunt extends skinned(ActivityPage, 'RingHuntPageSkin') {
  protected override subjects = () => [gd.xunbao, gd.angler, gd.activity, gd.bag];
  protected readonly title: string = 'word_rycj_1';
  /** Results that are reported as seen: those that were played, and those that weren't. */
  protected readonly reports: { played: boolean; skipped: boolean } = { played: true, skipped: true };
  /** By the rows of what was won. */
  protected readonly luck = new Draw<readonly number[]>(this, {
    ready: (times) => paysHunt(this.costOf(times)),
    send: (times) => this.hunt(times),
    play: (won, done) => this.play(won, done),
    told: () => this.report(),
    over: (won) => this.board.fly(won, this.btn_warehouse),
    changed: () => this.redraw(),
  });
  private played = false;

  protected abstract hunt(times: number): void;
  /** The hunts that count for the grand prize, and how many bring it. */
  protected abstract luckBar: () => { now: number; most: number };
  /** A text of the language table; 0 for the activity's description. */
  protected abstract rulesText: () => number;
  /** What the middle shows. */
  protected abstract showcase: () => Joined;

  /** What the odds and the exchange are looked up by. */
  protected get oddsOf(): number {
    return this.row.activityType;
  }

  protected rows(): PrizeRow[] {
    return inOrder(cm.treasuryReward[this.row.id]).filter(({ conditions }) => checkCondition(conditions));
  }

  protected costOf(times: number): Joined {
    return cm.treasuryCost[this.row.activityType]?.[times]?.cost;
  }

  protected dealOf(times: number): Deal {
    return { caption: times === 1 ? '抽 1 次' : `抽 ${times} 次`, price: this.costOf(times) };
  }

  protected override myCreated(): void {
    super.myCreated();
    this.img_title.source = this.title;
    this.item_show.data = rewardCells(this.showcase(), { hidebg: true, showeff: false })[0] ?? null;
    onTap(this.btn_tips, () => uim.showOrHide(RULES, new UIData(this.rulesText(), this.row.description)));
    onTap(this.btn_warehouse, () => uim.showOrHide(WAREHOUSE));
    onTap(this.txt_ran, () => uim.showOrHide(ODDS, new UIData(this.oddsOf)));
    onTap(this.txt_duihuan, () => uim.showOrHide(EXCHANGE, new UIData(this.row.activityType)));
    this.check_skip.onChange((skips) => {
      gd.xunbao.XunBaoShowEff = !skips;
      if (skips) this.board.finish();
    });
  }

  protected override draw(): void {
    const { luck, btn_one, btn_ten } = this;
    this.check_skip.selected = !gd.xunbao.XunBaoShowEff;
    for (const button of [btn_one, btn_ten]) luck.offer(button, this.dealOf(button.times));
    this.updateHint(this.btn_warehouse, gd.xunbao.xunbaoRecycleFlag);
    if (luck.shows) return;
    this.board.show(this.rows().map(prizeOf));
    const { now, most } = this.luckBar();
    this.bar.labelFunction = () => `${now}/${most}`;
    this.bar.maximum = most;
    this.bar.value = now;
  }

  private play(won: readonly number[], done: () => void): void {
    this.played = gd.xunbao.XunBaoShowEff;
    if (this.played) return this.board.run(won, done);
    this.board.light(won);
    done();
  }

  private report(): void {
    const { played, skipped } = this.reports;
    if (this.played ? played : skipped) ActivityModel.ins().send139(this.row.id, SEEN);
  }
}

const prizeOf = ({ id, itemId, special }: PrizeRow): Prize => ({
  key: id,
  item: itemId,
  special: special > 0,
});
