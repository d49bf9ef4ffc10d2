import type { RowOf } from '#config/tables';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

type Group = RowOf<'treasureProbability'>[number];

/** Prizes that are equally likely. */
class OddsRow extends skinned(ItemRenderer<Group>, 'HuntOddsRowSkin') {
  protected override dataChanged(): void {
    const [first] = this.data ?? [];
    this.txt_group.text = first?.showGroup ?? '';
    this.txt_ran.text = first?.showID ?? '';
    this.txt_item.text = this.data?.map(({ showName }) => showName).join('\n') ?? '';
    this.height = this.txt_item.height + this.txt_item.y + this.txt_group.y;
  }
}

/** How likely the prizes of a hunt are: the window is opened with the key of their rows. */
export class HuntOddsPop extends skinned(PopUpBase<number>, 'HuntOddsPopSkin') {
  protected override myCreated(): void {
    super.myCreated();
    this.list_gailv.itemRenderer = OddsRow;
  }

  protected override draw(): void {
    this.list_gailv.show(Object.values(cm.treasureProbability[this.opd.data ?? 0] ?? {}));
  }
}
