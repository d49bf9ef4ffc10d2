import { RecycleKind, recycleRow } from '#data/bag/RecycleTicks';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { RecycleTipsRender } from './RecycleTipsRender';

const ROW = 43;
const TALLEST = 392;
/** What stands above and below the list. */
const AROUND = 84;

/** The items of a recycle category, to be ticked one by one. It is opened with one of them. */
export class RecycleTipsDialog extends skinned(PopUpBase<number>, 'RecycleTipsDialogSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = RecycleTipsRender;
  }

  /** The boxes of whole categories stay in reach beside it. */
  protected override subjects = () => [gd.bag];

  protected override draw(): void {
    const row = recycleRow(this.opd.data ?? 0, RecycleKind.RECYCLE);
    const items = row ? gd.bag.recycleItems(row.type1) : [];
    this.txt_title.text = row?.typename ?? '';
    this.list.show(items);
    this.height = Math.min(ROW * items.length, TALLEST) + AROUND;
  }
}
