/*
 * Turns the rewards it is opened with into cells and shows them in one centred row or, when they
 * are many, in a grid. Both forms of input end as the same kind of cells, so the layout depends on
 * their number alone.
 */
import { BoxUtil } from '#logic/items/BoxUtil';
import type { ItemCount } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { GridFactory } from '#logic/items/GridFactory';
import { TileLayout } from '#platform/ui/layout/TileLayout';
import { RowLayout } from '#platform/ui/layout/LinearLayout';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** So many stand in a line. */
const LINE = 8;
const GAP = 6;

/** Shows rewards: it is opened with "id#count&id#count" or a list of items with their counts. */
export class RewardListPop extends skinned(PopUpBase<Joined | readonly ItemCount[]>, 'RewardListPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = BagEquipRender;
    onTap(this.btn_ok, () => this.closeUI());
  }

  override refr(): void {
    super.refr();
    const given = this.opd.data ?? '';
    // Joined text may also come as a bare number, so both go to BoxUtil; only a list is mapped
    // item by item.
    const cells =
      typeof given === 'string' || typeof given === 'number'
        ? BoxUtil.getItem(given)
        : given.map(({ itemId, count }) => GridFactory.createItemGridVo(itemId, null, count));
    // Eight cells still fit the single row; a ninth brings the grid with a second line. Layout and
    // state are set on each refr, as the next list may be shorter.
    const isLong = cells.length > LINE;
    this.list.layout = isLong
      ? new TileLayout({ columns: LINE, horizontalGap: GAP, verticalGap: GAP })
      : new RowLayout({ gap: GAP, pack: 'center' });
    this.currentState = isLong ? 'long' : '';
    this.list.show(cells);
  }
}
