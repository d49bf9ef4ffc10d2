/*
 * Runs the page of a prize wheel for one activity row. A press passes `ready`, sends the chosen
 * group, and the answer comes back through `update`, which hands the id of the won row to `luck`;
 * `play` then spins the wheel or merely lights the prize. While `luck` is busy, the page redraws
 * nothing but its button. Tabs, wheel and record lines all read the prizes from the same table,
 * under the id of the activity, whereas the counts of draws come from `gd.draws` and
 * `gd.recharge`.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { globalNumber } from '#logic/globals';
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { nameOf } from '#logic/items';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { itemCount } from '#logic/text/items';
import { dateText } from '#logic/time/dateText';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd, ncm } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';
import type { Choice } from '#ui/units/common/ChoiceTabs';
import { Draw } from '#ui/units/draws/Draw';
import { rewardCells } from '#ui/units/rewardCells';

type Wish = RowOf<'actRuyiConfigs'>[number][number];

/**
 * The one id that `update` listens to; its result names the activity and the won row.
 */
const WON = 699;
const OFFER_TO_PAY = 209;
/**
 * The text of a record line, with `{0}` for the date, `{1}` for the name and `{2}` for the prize.
 */
const LINE = 2778;
/** Rows of `global`: the cents that earn a draw, and the most draws of a day. */
const [PRICE, MOST] = [43147, 43148];
const PLACES = 10;
const [OWN, ALL] = [0, 1];

/** A group of prizes, shown by the first of them. */
class GroupTab extends skinned(ItemRenderer<Choice & { item: string }>, 'PrizeGroupSkin') {
  constructor() {
    super();
    this.cursor = 'pointer';
    this.item.eventMode = 'none';
  }

  /**
   * A tab shows the prize without its count, and is emptied with null when the text yields no
   * cell.
   */
  protected override dataChanged(): void {
    if (this.data) this.item.data = rewardCells(this.data.item, { hideCount: true })[0] ?? null;
  }
}

/** The player chooses a group of prizes; the wheel then gives him one of them. */
export class WishWheel extends skinned(ActivityPage, 'WishWheelSkin') {
  static readonly showTypes = [20004];
  protected override subjects = () => [gd.draws, gd.recharge];
  /** By the row of the prize. */
  private readonly luck = new Draw<number>(this, {
    ready: () => this.ready(),
    send: () => ActivityModel.ins().send227(this.row.id, this.groups.chosen ?? 0),
    play: (won, done) => this.play(won, done),
    told: () => ActivityModel.ins().send228(this.row.id),
    over: (won) => this.wheel.fly([won]),
    changed: () => this.redraw(),
  });

  /**
   * A group is offered when its first row in table order meets its conditions; those of its other
   * rows are not asked. The keys come as strings from `Object.entries` and must be numbers again
   * to match the chosen one. `toSorted` copies, so the shared table keeps its order.
   */
  private get offered(): [group: number, rows: Wish[]][] {
    return Object.entries(cm.actRuyiConfigs[this.row.id] ?? {})
      .filter(([, [first]]) => first && checkCondition(first.conditions))
      .map(([group, rows]) => [Number(group), rows.toSorted((a, b) => a.order - b.order)]);
  }

  private get remaining(): number {
    return gd.draws.ruyiZhuanpan[this.row.id]?.residueCount ?? 0;
  }

  /** The draws that today's recharge has earned. */
  private get earned(): number {
    // Only full prices count: at a price of 1000, a recharge of 2500 earns 2 draws.
    return Math.floor(gd.recharge.dayTotalRecharge / globalNumber(PRICE));
  }

  private get most(): number {
    return globalNumber(MOST);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.groups.itemRenderer = GroupTab as never;
    this.groups.locked = () => (this.luck.busy ? '请等待抽奖完毕' : undefined);
    // Where the player had chosen last, also on the wheel of another activity.
    const { offered } = this;
    // `selectGroup` is a place counted from 1, with 0 for none. A kept 3 with two groups on offer
    // gives min(3, 2) - 1 = 1, the second group; a kept 0 gives index -1 and so no choice.
    this.groups.chosen = offered[Math.min(gd.hubs.selectGroup, offered.length) - 1]?.[0];
    this.groups.onChoose((group) => {
      // The place is kept and not the key, since another activity may have other keys. A group
      // that is not found gives -1 + 1 = 0.
      gd.hubs.selectGroup = this.offered.findIndex(([key]) => key === group) + 1;
      // The lit prize belongs to the group just left.
      this.wheel.light([]);
      this.redraw();
    });
    this.records.show([
      { key: OWN, name: '我的记录' },
      { key: ALL, name: '全服记录' },
    ]);
    this.records.onChoose(() => this.drawRecords());
    onTap(this.btn_go, () => this.luck.ask());
    this.check_skip.selected = gd.hubs.isCheckBox;
    this.check_skip.onChange((on) => {
      gd.hubs.isCheckBox = on;
      // `play` reads the box only as it starts, so a tick set during a spin has to end that spin
      // here.
      if (on) this.wheel.finish();
    });
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send226(this.row.id);
    ActivityModel.ins().send228(this.row.id);
  }

  override update(id: number, result?: unknown): void {
    // The result may be cast only after this check, as other ids may bring other shapes.
    if (id !== WON) return;
    const { activityId, cfgId } = result as { activityId: number; cfgId: number };
    if (activityId === this.row.id) this.luck.take(cfgId);
  }

  private ready(): boolean {
    // Until the data has come, `remaining` reads 0, and going on would offer a payment to someone
    // who may still have draws.
    if (!gd.draws.ruyiZhuanpan[this.row.id]) return false;
    if (this.remaining > 0) return true;
    // With a limit of 5, a player who has earned 5 and used them is told that the limit is
    // reached; one who has earned 3 is offered to pay for more.
    if (this.earned >= this.most) ncm.err('次数已达上限');
    else {
      const run = (answer: number): void => {
        if (answer === AlertDialog.AGREE) openPay();
      };
      AlertDialog.showAlertById(OFFER_TO_PAY, { run });
    }
    return false;
  }

  private play(won: number, done: () => void): void {
    // `done` has to be reached on both ways: the wheel receives it with the run, the short way
    // calls it itself.
    if (!this.check_skip.selected) return this.wheel.run([won], done);
    this.wheel.light([won]);
    done();
  }

  protected override draw(): void {
    const { offered } = this;
    // The button is set before the return below, so that it is disabled during a draw, while the
    // wheel is not filled anew under its own spin.
    this.btn_go.enabled = !this.luck.busy;
    if (this.luck.busy) return;
    this.groups.show(offered.map(([key, [first]]) => ({ key, name: '', item: first?.reward ?? '' })));
    const [, rows = []] = offered.find(([key]) => key === this.groups.chosen) ?? [];
    this.wheel.show(
      rows.slice(0, PLACES).map(({ id, reward, weight }) => ({ key: id, item: reward, note: `${weight}%` })),
    );
    // With 2 left, 7 earned and a limit of 5 this reads 2/5.
    this.txt_cost.text = `剩余次数:${this.remaining}/${Math.max(0, Math.min(this.earned, this.most))}`;
    this.updateHint(this.btn_go, this.remaining > 0, -8, 8);
    this.drawRecords();
  }

  /**
   * Stands apart from `draw` so that a change of the record tab rewrites the lines alone, even
   * during a draw.
   */
  private drawRecords(): void {
    const { id } = this.row;
    const { ruyiZhuanpan, ruyiJilu } = gd.draws;
    const record = this.records.chosen === ALL ? ruyiJilu[id] : ruyiZhuanpan[id];
    const prizes = Object.values(cm.actRuyiConfigs[id] ?? {}).flat();
    const lines = present(record?.beans ?? [])
      .toSorted((a, b) => Number(b.time) - Number(a.time))
      .map(({ time, name, cfgId }) => {
        // The search runs over all groups, also those no longer offered, so that older wins keep
        // their names. An unknown row leaves the prize blank.
        const { itemId = 0, count = 0 } = itemCount(prizes.find((row) => row.id === cfgId)?.reward) ?? {};
        const parts = [dateText(Number(time)), Html.escape(name), itemId ? `${nameOf(itemId)}*${count}` : ''];
        // Each part fills the place with its own number. The replacement is a function because a
        // plain string would have signs such as `$&` in a player's name read as patterns.
        return parts.reduce((line, part, i) => line.replace(`{${i}}`, () => part), Lang.getId(LINE));
      });
    this.txt_record.textFlow = Html.toEle(lines.join('<br>'));
    const nobody = this.records.chosen === ALL ? '还没有人中奖' : '你还没有中过奖';
    this.txt_none.text = lines.length === 0 ? nobody : '';
  }
}
