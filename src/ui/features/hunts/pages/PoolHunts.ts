/*
 * Three hunt pages over one shared base, which differ in what a hunt costs and how progress is
 * shown. The first spends a count that recharging gives, the other two pay with items. Each
 * supplies its buttons, its verb, a `ready` test that must pass before a hunt, and `drawCounts`
 * for the figures. `dealOf` sets what a button offers, mostly by adjusting the base's answer.
 */
import type { Hunt } from '#data/hunts/XunBaoData';
import { rowsWith } from '#logic/rows';
import { follow } from '#logic/links';
import { Html } from '#logic/Html';
import { checkCostItems } from '#logic/items/costs';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { UIData } from '#ui/framework/UIData';
import type { Deal } from '#ui/units/common/Act';
import { rewardCells } from '#ui/units/rewardCells';
import { paysHunt } from '../hunting';
import { PoolHunt } from '../PoolHunt';

const RULES = 749;
const RECHARGE = '520#1';
/** A great prize comes after so many hunts where no row says otherwise. */
const USUAL = 20;
/**
 * The `boxType` that marks a great prize in the `fortreasures` rows.
 */
const GREAT = 2;

/** The day's recharge gives so many hunts. */
export class RechargeHunt extends skinned(PoolHunt, 'RechargeHuntSkin') {
  static readonly showTypes = [19994];
  protected readonly verb = '探索';
  protected buttons = () => [this.btn_one, this.btn_ten];

  private get remaining(): number {
    return gd.huntCounts.getFuXiXunBaoLeftCount(this.row.id);
  }

  protected override myCreated(): void {
    super.myCreated();
    const { id, langId, description } = this.row;
    onTap(this.btn_tips, () => uim.showOrHide(RULES, new UIData(langId, description)));
    // The first great row with a positive `num` sets the number in the promise; if none fits, it
    // reads 20.
    const great = rowsWith(cm.fortreasures, 'activityId', id).find(
      ({ boxType, num }) => boxType === GREAT && num > 0,
    );
    const number = Html.str(great?.num ?? USUAL, Html.New161);
    this.txt_tips01.textFlow = Html.toEle(`每${number}次探索必出豪礼`);
  }

  /**
   * Repeating a batch of ten with only 3 hunts left offers a single hunt instead of one that
   * `ready` would refuse.
   */
  protected override get timesAgain(): number {
    return this.remaining < this.luck.times ? 1 : this.luck.times;
  }

  /**
   * Too few hunts left isn't answered with a message: the player is sent along the `RECHARGE`
   * link, and the hunt doesn't start.
   */
  protected ready(times: number): boolean {
    if (this.remaining >= times) return true;
    follow(RECHARGE);
    return false;
  }

  /**
   * The hint check answers for one hunt and for many separately; a button for any number but 1
   * takes the second answer.
   */
  protected override dealOf(times: number): Deal {
    const [one, many] = gd.huntCounts.checkFuXiXunBaoCountHint(this.row.id);
    return { caption: `${this.verb}${times}次`, dot: times === 1 ? one : many };
  }

  /**
   * The note goes on after the base has shown the finds, with the count as it stands at that
   * moment.
   */
  protected override showFound(found: Hunt<12>): void {
    super.showFound(found);
    this.won.txt_note.text = `剩余次数：${this.remaining}`;
  }

  protected drawCounts(): void {
    this.text_count.text = `已探索${this.hunts}次`;
    this.text_get_cnt.text = `今日获得${gd.huntCounts.getFuXiXunBaoCount(this.row.id)}次`;
    this.text_left_cnt.text = `剩余${this.remaining}次`;
    this.track.show(this.round().claims);
  }
}

/** Hunts that are paid with tickets, with rewards for their number in rounds. */
export class RoundHunt extends skinned(PoolHunt, 'RoundHuntSkin') {
  static readonly showTypes = [103702];
  protected readonly verb = '寻宝';
  protected buttons = () => [this.btn_one, this.btn_ten];

  protected ready(times: number): boolean {
    return paysHunt(this.costOf(times));
  }

  /**
   * For a single hunt the dot is forced off. For other numbers the spread adds nothing, so the
   * base's dot stays.
   */
  protected override dealOf(times: number): Deal {
    return { ...super.dealOf(times), ...(times === 1 && { dot: false }) };
  }

  protected drawCounts(): void {
    const { claims, round, rounds } = this.round();
    this.text_count.text = `已寻宝${this.hunts}次`;
    this.text_round.text = rounds > 0 ? `当前轮次${round}　最大轮次${rounds}` : '';
    this.track.show(claims);
  }
}

const LUCK = 499;

/** Hunts for great and for small things, up to fifty at once. */
export class HolidayHunt extends skinned(PoolHunt, 'HolidayHuntSkin') {
  static readonly showTypes = [103703];
  protected readonly verb = '寻宝';
  protected buttons = () => [this.btn_one, this.btn_ten, this.btn_fifty];

  /**
   * The cost is checked here and the message is given here as well, unlike in `RoundHunt`, which
   * leaves both to `paysHunt`.
   */
  protected ready(times: number): boolean {
    const isHeld = checkCostItems(this.costOf(times), true);
    if (!isHeld) ncm.err('灵符不足！');
    return isHeld;
  }

  protected override dealOf(times: number): Deal {
    // No button here carries a dot, whatever the base would say.
    return { ...super.dealOf(times), dot: false };
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list_more.itemRenderer = BagEquipRender;
  }

  /**
   * Splits the pool by `showGroup` into two lists, each ordered by `showId`. The filter makes a
   * new array, so sorting doesn't disturb the pool itself. An item without a cell is dropped and
   * leaves no gap.
   */
  protected override drawPool(): void {
    const groups = [1, 2].map((group) =>
      this.pool()
        .filter(({ showGroup }) => showGroup === group)
        .sort((a, b) => a.showId - b.showId)
        .flatMap(({ itemId }) => rewardCells(itemId)[0] ?? []),
    );
    this.list.show(groups[0] ?? []);
    this.list_more.show(groups[1] ?? []);
  }

  protected drawCounts(): void {
    // The bar starts over every 500 hunts: 499 fills it, 500 shows 0 and 1234 shows 234.
    const luck = this.hunts % (LUCK + 1);
    this.bar.maximum = LUCK;
    this.bar.value = luck;
    this.bar.labelFunction = () => `${luck}/${LUCK}`;
  }
}
