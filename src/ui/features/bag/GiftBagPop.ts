/*
 * Lets the player choose the contents of gift boxes and sends one request per chosen item to open
 * them. The counts live in gd.bag (giftBagOpenInfo, giftBagOpenNum, giftBagOpenMaxNum), where the
 * cards write them and the window reads them back. refr prepares for a box and sets cap to 0; the
 * next draw calls count, which builds the cards once the cap differs. Counts can be spread over
 * several choices in isPiLiang mode; otherwise the selected card stands for one box. Closing
 * clears the shared values.
 */
import { ItemColumn } from '#config/rows/item';
import type { ItemRow } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { usesLeft } from '#logic/items/isOwned';
import { itemCount, type ItemCount, itemCounts } from '#logic/text/items';
import { entries, numberAt } from '#logic/text/joined';
import { BagModel } from '#net/models/BagModel';
import { Long } from '#platform/Long';
import type { ItemTap } from '#platform/controls/List';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onStep } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { StockRow } from '#ui/units/common/StockRow';

/** Boxes that cost something to open, and those that give a look. */
const Kind = { PRICED: 327, LOOK: 422 } as const;
const MOST = 999;
const CARD = { width: 134, plain: 118, counted: 166 };
const [GAP, SIDE, AROUND] = [8, 26, 160];
const [NARROWEST, WIDEST] = [336, 960];

interface Choice extends ItemCount {
  /** Several boxes are spread over the choices. */
  isPiLiang: boolean;
  isFashion: boolean;
}

/** How many boxes of a kind can be opened at once. */
function capOf(row: ItemRow): number {
  // A limit of 0 or a missing one does not bind, so it is dropped before the minimum is taken.
  // With 40 boxes, stack 0 and batch 10, [10] is left and the cap is 10; unfiltered, the 0 would
  // win.
  const limits = [row[ItemColumn.stack], row[ItemColumn.batch]].filter((limit) => limit > 0);
  return Math.min(gd.bag.getCount(row[ItemColumn.id], true), ...limits);
}

const chosenOf = (itemId: number): number =>
  gd.bag.giftBagOpenInfo.find((gift) => gift.itemId === itemId)?.count ?? 0;

class GiftBagItemRender extends skinned(ItemRendererBase<Choice>, 'GiftBagItemRenderSkin') {
  protected override toInitUIInfo(): void {
    // Steps start from the stored count, which is already clamped, and not from the field, whose
    // text may be half typed.
    onStep(this.btn_add, (size) => this.choose(chosenOf(this.itemId) + size));
    onStep(this.btn_reduce, (size) => this.choose(chosenOf(this.itemId) - size));
    // The total follows the typing, the field itself only its end.
    this.own(
      this.input.onChange((text) => gd.bag.updateGiftBagOpenInfo(this.itemId, this.within(Number(text)))),
    );
    // Leaving the field writes the clamped number back: 50 typed with room for 7 becomes 7.
    this.own(this.input.onBlur(() => this.choose(Number(this.input.text))));
    // Enter merely leaves the field, so that the blur handler above does the settling.
    this.own(this.input.onEnter(() => this.input.blur()));
  }

  /**
   * The getter has to stand beside the setter: a class that overrides just one half of an accessor
   * hides the inherited other half, and reads would give undefined.
   */
  override get selected(): boolean {
    return super.selected;
  }

  /** On phones the first tap chooses, and one more explains: a tooltip at once would lie over the button. */
  override set selected(selected: boolean) {
    super.selected = selected;
    // The card may have no item yet; toInitDataBase sets the same flag when it fills one in.
    if (this.item.data) this.item.data.isLongPressShowTip = !selected;
  }

  private get itemId(): number {
    return this.data?.itemId ?? 0;
  }

  /** The choices together are no more than the boxes. */
  private within(count: number): number {
    const { giftBagOpenNum, giftBagOpenMaxNum } = gd.bag;
    // The card's own count is taken out of the total first, as it is about to be replaced. With a
    // maximum of 10, a total of 8 and 3 on this card, room is 10 - (8 - 3) = 5.
    const room = giftBagOpenMaxNum - (giftBagOpenNum - chosenOf(this.itemId));
    // Text that is no number counts as 0, 2.7 becomes 2, and a negative count becomes 0.
    return Math.min(Math.max(0, Math.min(Math.trunc(count) || 0, room)), MOST);
  }

  /**
   * Field and shared count are set from the same clamped value, so they agree afterwards.
   */
  choose(count: number): void {
    const allowed = this.within(count);
    this.input.text = allowed;
    gd.bag.updateGiftBagOpenInfo(this.itemId, allowed);
  }

  protected override toInitDataBase({ itemId, count, isPiLiang, isFashion }: Choice): void {
    const shown = GridFactory.createItemGridVo(itemId, null, count);
    this.item.data = Object.assign(shown, { isLongPressShowTip: !this.selected });
    this.txt_name.text = nameOf(itemId);
    // Must match the row height that makeRoom gives the layout.
    this.height = isPiLiang ? CARD.counted : CARD.plain;
    this.grp_count.visible = isPiLiang;
    // Reads the shared counts, which is why count fills giftBagOpenInfo before it shows the list.
    this.input.text = chosenOf(itemId);
    const title = numberAt(cm.item[itemId]?.[ItemColumn.useParam], 0);
    // Of most things one more is of use.
    const isSpare = usesLeft(`${itemId}#1`) <= 0;
    this.img_owned.visible = isSpare || (isFashion && !!gd.fame.titleDic?.[title]);
  }
}

/** Opens boxes of which the player chooses what he gets. */
export class GiftBagPop extends skinned(PopUpBase<ItemRow>, 'GiftBagPopSkin') {
  /**
   * 0 means that nothing has been built for this box yet.
   */
  private cap = 0;
  private isPiLiang = false;
  /** The card that was taken by a mere tap. */
  private preferred = -1;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.price.itemRenderer = StockRow;
    this.list.itemRenderer = GiftBagItemRender;
    this.addAutoEventListener(() => this.open(), this.btn_get);
    this.own(this.list.onItemTap((tap) => this.prefer(tap)));
  }

  override refr(): void {
    const row = this.opd.data;
    if (!row) return;
    // Forces the next draw to rebuild, even if the new box has the same cap as the last one.
    this.cap = 0;
    // count puts the list's selection back after a rebuild, so an old index would otherwise carry
    // over to the new box.
    this.preferred = this.list.selectedIndex = -1;
    this.txt_title.text = row[ItemColumn.name];
    const cost = row[ItemColumn.useKind] === Kind.PRICED ? itemCount(row[ItemColumn.openCost]) : undefined;
    this.price.visible = !!cost;
    if (cost) this.price.show([cost]);
  }

  /** More boxes may come while the player chooses, and the first of them brings the counts. */
  private count(row: ItemRow): void {
    const cap = capOf(row);
    // A draw that finds the same cap stops here and leaves the player's counts alone.
    if (cap === this.cap) return;
    const kind = row[ItemColumn.useKind];
    const isPriced = !!row[ItemColumn.openCost] && (kind === Kind.PRICED || kind === Kind.LOOK);
    // Spreading needs more than one box in the bag, a stack limit above 1 and no price to pay.
    const isPiLiang = gd.bag.getCount(row[ItemColumn.id]) > 1 && row[ItemColumn.stack] > 1 && !isPriced;
    // Counts survive a new cap if they still fit. With 3 chosen, going from 5 to 8 keeps them,
    // while going from 5 to 2 starts over. A cap of 0 means a first build, which keeps nothing.
    const isKept = this.cap > 0 && isPiLiang === this.isPiLiang && gd.bag.giftBagOpenNum <= cap;
    // Set before the early return, so that the new maximum holds for kept counts too, but after
    // isKept, which needs the old cap.
    this.cap = gd.bag.giftBagOpenMaxNum = cap;
    this.isPiLiang = isPiLiang;
    if (isKept) return;
    const choices = entries(row[ItemColumn.useParam], ';').flatMap((entry) => itemCounts(entry));
    // Taken before the list is shown anew and set again at the end, so the selected card stays
    // selected.
    const { selectedIndex } = this.list;
    gd.bag.giftBagOpenInfo = choices.map(({ itemId }) => ({ itemId, count: 0 }));
    // When spreading, the selected choice starts with one box; in all other cases the id passed on
    // is 0.
    const chosen = isPiLiang ? choices[selectedIndex]?.itemId : undefined;
    gd.bag.updateGiftBagOpenInfo(chosen ?? 0, 1);
    this.makeRoom(choices.length);
    this.list.show(choices.map((choice) => ({ ...choice, isPiLiang, isFashion: kind === Kind.LOOK })));
    this.list.selectedIndex = selectedIndex;
  }

  /** A tap on a card takes one of it in place of the last, until the player counts himself. */
  private prefer({ itemIndex, row, event }: ItemTap<unknown>): void {
    const card = row as GiftBagItemRender;
    // Taps on the count group belong to its buttons and field and must not move the choice.
    const isCounting = card.grp_count.getBounds().containsPoint(event.global.x, event.global.y);
    if (!this.isPiLiang || isCounting) return;
    const counted = gd.bag.giftBagOpenInfo.findIndex(({ count }) => count > 0);
    // The count is the player's own if it is not on the preferred card or the total is above 1.
    // After a tap on card 2, a tap on card 4 moves the one over; had card 2 been stepped up to 3,
    // the tap would change nothing.
    const isOwnCount = counted !== this.preferred || gd.bag.giftBagOpenNum > 1;
    if (counted >= 0 && isOwnCount) return;
    // The old card goes back to 0 first. Otherwise both would count, and with a cap of 1 the new
    // card would get no room.
    if (counted >= 0) (this.list.rowOf(counted) as GiftBagItemRender | undefined)?.choose(0);
    card.choose(1);
    this.preferred = itemIndex;
  }

  /** Two rows of choices, and a window as large as they need. */
  private makeRoom(choices: number): void {
    // Seven choices need 4 columns.
    const columns = Math.ceil(choices / 2);
    const rowHeight = this.isPiLiang ? CARD.counted : CARD.plain;
    this.list.layout = new TileLayout({
      columns,
      rowHeight,
      columnWidth: CARD.width,
      horizontalGap: GAP,
      verticalGap: GAP,
    });
    // Four columns give 4 * (134 + 8) + 2 * 26 = 620. One column would give 194 and is raised to
    // 336; seven would give 1046 and are cut to 960.
    this.width = Math.max(NARROWEST, Math.min(WIDEST, columns * (CARD.width + GAP) + 2 * SIDE));
    // Two rows are reckoned even for a single choice: 160 + 2 * (118 + 8) = 412 for plain cards,
    // 508 for counted ones.
    this.height = AROUND + 2 * (rowHeight + GAP);
    this.onResize(uim.stageWidth, uim.stageHeight);
  }

  protected override subjects = () => [gd.bag];

  protected override draw(): void {
    // Has to come first, as it sets the cap and the mode that the lines below show.
    if (this.opd.data) this.count(this.opd.data);
    this.txt_count.visible = this.isPiLiang;
    this.txt_count.text = `当前已开启 ${gd.bag.giftBagOpenNum}/${this.cap}个`;
  }

  private open(): void {
    const id = this.opd.data?.[ItemColumn.id] ?? 0;
    const selected = this.list.selectedItem as Choice | undefined;
    // When spreading, all choices with a count are sent, each with its own number; otherwise it is
    // one box for the selected card. With nothing chosen the window stays open and a notice says
    // so.
    const chosen = this.isPiLiang
      ? gd.bag.giftBagOpenInfo.filter(({ count }) => count > 0)
      : selected
        ? [{ itemId: selected.itemId, count: 1 }]
        : [];
    if (chosen.length === 0) return ncm.err('请选择想要的奖励');
    for (const { itemId, count } of chosen) BagModel.ins().send4(count, id, Long.Zero, itemId, 0);
    this.closeUI();
  }

  /**
   * These values outlive the window, and within would reckon the next box against the old total.
   */
  protected override closed(): void {
    Object.assign(gd.bag, { giftBagOpenNum: 0, giftBagOpenInfo: [], giftBagOpenMaxNum: 0 });
  }
}
