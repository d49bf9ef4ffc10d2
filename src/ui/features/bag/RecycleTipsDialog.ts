import { Notif } from '#data/Notif';
import { RecycleKind, recycleRow } from '#data/bag/RecycleTicks';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { RecycleTipsRender } from './RecycleTipsRender';

const CHANGES = [Notif.RECYCLE_RULES, Notif.RECYCLE_TICKS];
const ROW = 43;
const TALLEST = 392;
/** What stands above and below the list. */
const AROUND = 84;

/** The items of a recycle category, to be ticked one by one. It is opened with one of them. */
export class RecycleTipsDialog extends skinned(PopUpBase<number>, 'RecycleTipsDialogSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = RecycleTipsRender;
  }

  override refr(): void {
    this.bindSubject(gd.bag);
    this.draw();
  }

  /** The boxes of whole categories stay in reach beside it. */
  override update(id: number): void {
    if (CHANGES.includes(id)) this.draw();
  }

  private draw(): void {
    const row = recycleRow(this.opd.data ?? 0, RecycleKind.RECYCLE);
    const items = row ? gd.bag.recycleItems(row.type1) : [];
    this.txt_title.text = row?.typename ?? '';
    this.list.dataProvider = items;
    this.height = Math.min(ROW * items.length, TALLEST) + AROUND;
  }
}
