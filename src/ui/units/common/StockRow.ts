import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { moneyIcon } from '#ui/framework/pictures';
import { skinned } from '#platform/ui/skin/skinned';
import { openCellTip } from '#ui/framework/cells/cellTip';
import { costState } from '#ui/framework/costState';
import { tipOn } from '#ui/framework/tipOn';

/** An item of which so many are held; with `count`, so many are asked for; `sum` shows in place of both. */
export interface Stock {
  itemId: number;
  count?: number;
  /** Bound ones don't count. */
  unbound?: boolean;
  sum?: number;
}

/** An icon with what is held, or what is held and asked for: green when it is enough, else red. Explains the item. */
export class StockRow extends skinned(ItemRenderer<Stock>, 'StockRowSkin') {
  constructor() {
    super();
    tipOn(this, (place) => {
      if (this.data) openCellTip(GridFactory.createItemGridVo(this.data.itemId, null, 0), place);
    });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId, count, sum, unbound } = this.data;
    const { held, colour } = costState({ itemId, count: count ?? 0 }, !unbound);
    this.icon.source = moneyIcon(itemId);
    const text = Html.numToWan(sum ?? held);
    this.txt_count.textFlow = Html.toEle(
      count === undefined ? text : `${Html.str(text, colour)}/${Html.numToWan(count)}`,
    );
  }
}
