/*
 * Lists items that can be handed in for a reward, with how many the hero can use for it. draw
 * keeps the sorted rows in shown and gives every row a hand callback, and handAll later works on
 * those same rows. A single row goes through partWith, while the button for all sends the ids in
 * one request. Both ways pass through one guard, and counts are read again at the moment of the
 * tap.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { cloneItem } from '#logic/gear/equipment';
import { Html } from '#logic/Html';
import { colouredName, nameOf } from '#logic/items';
import { isWorkedOn } from '#logic/items/traits';
import { usableCount, usablePieces } from '#logic/items/usable';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { BagModel } from '#net/models/BagModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { ViewHint } from '#ui/framework/ViewHint';
import { Asking } from '#ui/units/common/Asking';
import { partWith } from '#ui/units/picks/partWith';
import { rewardCells } from '#ui/units/rewardCells';

type Row = RowOf<'rmbHuiShou'>;

const NOTE = 2719;
const Exchange = { CONDITION: 42965, SMALL: 297, FULL: 298 } as const;

/**
 * Both the display and the tests before sending use this count, so a row's button and its action
 * go by the same rule.
 */
const heldOf = ({ itemid }: Row): number => usableCount(itemid);

interface TakenBack {
  row: Row;
  hand(): void;
}

/** Something that is taken back for points. */
class TakeBackRow extends skinned(ItemRenderer<TakenBack>, 'TakeBackRowSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    // The data is read at the tap and not when the row is made, since a renderer can be given
    // another row later.
    onTap(this.btn_recycle, () => this.data?.hand());
    // The hints belong to this row and have to be disposed of together with it.
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { row } = this.data;
    const held = heldOf(row);
    const reward = itemCount(row.reward);
    this.item.data = rewardCells(`${row.itemid}#1`)[0] ?? null;
    this.txt_title.textFlow = Html.toEle(colouredName(row.itemid));
    this.txt_reward.text = `${reward?.count ?? 0}个${nameOf(reward?.itemId ?? 0)}`;
    this.txt_held.text = `拥有：${held}`;
    this.txt_held.textStyle = held > 0 ? 'good' : 'hint';
    // A row with nothing to hand in stays in the list, with its button off.
    this.btn_recycle.enabled = held > 0;
    this.btn_recycle.currentState = held > 0 ? 'up' : 'disabled';
    this.dots.updateHint(this.btn_recycle, gd.zanZhu.canSpare(row.itemid));
  }
}

/** What sponsors give back for points, and the way to exchange these. */
export class TakeBackPage extends skinned(UIBase, 'TakeBackPageSkin') {
  protected override subjects = () => [gd.bag, gd.insure];
  /**
   * What draw listed last, in that order; empty until the first draw, when handAll does nothing.
   */
  private shown: readonly Row[] = [];
  private readonly asking = new Asking();

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = TakeBackRow;
    this.txt_note.textFlow = Html.toEle(cm.lang[NOTE]);
    onTap(this.btn_duiHuan, () => {
      // The condition is tested at each tap, so the window that opens can change while this page
      // stays open.
      const isFull = checkCondition(cm.global[Exchange.CONDITION]?.value);
      uim.showOrHide(isFull ? Exchange.FULL : Exchange.SMALL);
    });
    onTap(this.btn_yiJianHuiShou, () => this.asking.once(() => this.handAll()));
  }

  /** All of a kind go at once. */
  private hand(row: Row): void {
    // Only pieces that were worked on are passed to partWith, as clones, so that it does not hold
    // the bag's own objects. canSpare is not asked here: handAll sends the player to the single
    // buttons for just such items.
    const worked = usablePieces(row.itemid).filter(isWorkedOn).map(cloneItem);
    if (heldOf(row) > 0) partWith(worked, '回收', () => BagModel.ins().send48(row.id));
  }

  private handAll(): void {
    const held = this.shown.filter((row) => heldOf(row) > 0);
    // Nobody gives away in a lump what he had better keep.
    const ids = held.filter(({ itemid }) => gd.zanZhu.canSpare(itemid)).map(({ id }) => id);
    // With three kinds held of which two can be spared, two ids are sent and the third stays
    // without a word. The message comes only if something is held and none of it can be spared;
    // with nothing held, nothing happens.
    if (ids.length > 0) BagModel.ins().send56(ids);
    else if (held.length > 0) ncm.err('剩下的你还用得上，要回收请单独点');
  }

  protected override draw(): void {
    // Rows that are held come first, and within both groups the sort number decides. A held row
    // with sort 9 thus stands before an unheld one with sort 1.
    this.shown = inOrder(cm.rmbHuiShou)
      .filter(({ condition }) => checkCondition(condition))
      .toSorted((a, b) => Number(heldOf(b) > 0) - Number(heldOf(a) > 0) || a.sort - b.sort);
    // What was handed in makes room for the next: a double tap gives away one.
    this.list.show(this.shown.map((row) => ({ row, hand: () => this.asking.once(() => this.hand(row)) })));
    // The reward of the first row decides which item is shown as held, and 0 stands in when there
    // are no rows.
    this.held.show(itemCount(this.shown[0]?.reward)?.itemId ?? 0);
  }
}
