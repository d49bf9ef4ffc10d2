import type { BagItem } from '#data/bag/BagContents';
import { ItemColumn } from '#config/rows/item';
import { Capability } from '#logic/Capability';
import { GridFactory } from '#logic/GridFactory';
import { BagModel } from '#net/models/BagModel';
import { Long } from '#platform/Long';
import { Tween } from '#platform/services/Tween';
import { cm, gd, mum, uim } from '#registry';
import { OfferPop } from './OfferPop';

const MORE_CAME = 10;
const GAP = 8;
/** Rows below and above the middle, which belongs to better gear; more offers stand in a further column. */
const ROWS = [1, -1];

/** The open offers: each keeps its place while others come and go. */
const places: (NoticeUseItemView | undefined)[] = [];

/** Offers to use what has just come; more of the same adds to it. */
export class NoticeUseItemView extends OfferPop {
  /** How many are to be used. */
  curCount = 0;
  private place = 0;

  static showNotice(item: BagItem, amount: number): NoticeUseItemView {
    const view = new NoticeUseItemView();
    view._openData = { data: item, args: [] };
    view.curCount = amount;
    view.open();
    return view;
  }

  private get itemId(): number {
    return this.opd.data?.itemId ?? 0;
  }

  protected override myCreated(): void {
    super.myCreated();
    const free = places.findIndex((view) => !view);
    this.place = free < 0 ? places.length : free;
    places[this.place] = this;
  }

  rollon(): void {}

  override refr(): void {
    this.bindSubject(gd.bag);
    this.itemName.text = cm.item[this.itemId]?.[ItemColumn.name] ?? '';
    mum.resiger(this);
  }

  protected override draw(): void {
    this.item.data = GridFactory.createItemGridVo(this.itemId, null, this.curCount);
  }

  override update(id: number, data?: unknown): void {
    const more = id === MORE_CAME && (data as { id: number; addc: number });
    if (!more || more.id !== this.itemId) return;
    this.curCount = this.curCount + more.addc || 0;
    this.draw();
  }

  protected override accept(): void {
    const count = Math.min(this.curCount, gd.bag.getCount(this.itemId, true));
    if (count > 0) BagModel.ins().send4(count, this.itemId, Long.Zero, 0);
    this.preDis();
  }

  override onResize(width: number, height: number): void {
    const column = Math.floor(this.place / ROWS.length);
    const row = ROWS[this.place % ROWS.length] ?? 0;
    const [edge, lower] = Capability.mobileUI ? [108, 30] : [84, 0];
    const x = width - edge - this.width - column * (this.width + GAP);
    this.y = Math.round((height - this.height) / 2 + row * (this.height + GAP)) + lower;
    if (this.x > 0) this.x = x;
    else Tween.get<NoticeUseItemView>(this).set({ x: uim.stageWidth }).to({ x }, 300);
  }

  override dispose(): void {
    if (this.disposed) return;
    if (places[this.place] === this) places[this.place] = undefined;
    if (Capability.mobileUI) gd.bag.useItemTipsViews.delete(this);
    delete gd.bag.ViewShowId[this.itemId];
    super.dispose();
  }
}
