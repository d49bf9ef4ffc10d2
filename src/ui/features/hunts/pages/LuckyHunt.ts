/*
 * Draws one or ten times from a ring of prizes and shows how far the count towards the grand prize
 * has come. `refr()` sends the page's requests, `hunt()` sends a draw, and `update()` gives the
 * finds to `takeFinds()`. Prices, odds and the length of the count are looked up by the row's id.
 */
import { Notif } from '#data/Notif';
import type { Hunt } from '#data/hunts/XunBaoData';
import { ActivityModel } from '#net/models/ActivityModel';
import { HuntModel } from '#net/models/HuntModel';
import { cm, gd } from '#registry';
import type { Deal } from '#ui/units/common/Act';
import { RingHunt } from '../RingHunt';

const MOST = 499;
const HOLIDAY_RULES = 30112;
/**
 * Where the costs for one draw and for ten stand in the activity's cost list.
 */
const PLACES: Readonly<Record<number, number | undefined>> = { 1: 0, 10: 1 };

/** Lucky draws: so many of them bring the grand prize, then the count begins anew. */
export class LuckyHunt extends RingHunt {
  static readonly showTypes = [103704];
  protected override readonly title = 'word_rycj_1_2';
  protected override readonly reports = { played: false, skipped: true };
  protected override rulesText = () => (this.row.id === HOLIDAY_RULES ? 3356 : 3641);
  /**
   * Takes the first row with a `num` above 0 and a `wight` of 0 or none.
   */
  protected override showcase = () => this.rows().find(({ num, wight }) => num > 0 && !wight)?.itemId;

  protected override get oddsOf(): number {
    return this.row.id;
  }

  protected override costOf(times: number): string | undefined {
    return cm.fortreasureCost[this.row.id]?.[PLACES[times] ?? 0]?.cost;
  }

  protected override dealOf(times: number): Deal {
    // Comes before the two hints are read, so that they reflect this row.
    gd.makingDots.checkxingyunchoujiangHint(this.row);
    const { xingyunchoujiangHint: ten, xingyunchoujiangOneHint: one } = gd.makingDots;
    return { ...super.dealOf(times), dot: (times === 1 ? one : ten) === 1 };
  }

  protected override luckBar = (): { now: number; most: number } => {
    const most = Object.values(cm.treasuryReward[this.row.id] ?? {})[0]?.num || MOST;
    // With 499 the count runs from 0 to 499, and the 500th hunt brings it back to 0.
    return { now: (gd.huntCounts.mibaoNewCount[this.row.id] ?? 0) % (most + 1), most };
  };

  protected override myCreated(): void {
    super.myCreated();
    // The first of ten comes sooner.
    this.board.rounds = (left) => (left === 10 ? 1 : 2);
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send211(this.row.id);
    HuntModel.ins().send33(this.row.id);
  }

  protected hunt(times: number): void {
    HuntModel.ins().send11(this.row.id, times);
  }

  override update(id: number, hunt?: unknown): void {
    if (id !== Notif.HUNTED) return;
    const found = hunt as Hunt<12>;
    // A hunt of another activity is passed over.
    if (found.activityId === this.row.id) this.takeFinds(found.item, this.prizes());
  }
}
