/*
 * Offers one row for each recipe of the group in `param`, showing the product, its materials and
 * whether the player has them. A tap sends the request to make one, and the talk stays open. Bag
 * changes then rebuild the rows, so the colours of the hints follow what is left.
 */
import { Notif } from '#data/Notif';
import { nameOf } from '#logic/items';
import { checkCostItems } from '#logic/items/costs';
import { GridFactory } from '#logic/items/GridFactory';
import { itemCounts } from '#logic/text/items';
import { CompoundModel } from '#net/models/CompoundModel';
import { gd } from '#registry';
import type { NpcRow } from './NpcDialogBase';
import { NpcTextDialog } from './NpcTextDialog';
import { GoodsRow, type NpcOption } from './OptionRow';
import { productOf, recipes } from './recipes';

/** A jeweller, who makes what the group of recipes in `param` tells. */
export class NpcJewelForgeDialog extends NpcTextDialog {
  protected override myCreated(): void {
    super.myCreated();
    this.list_option.itemRenderer = GoodsRow;
  }

  protected override refresh(npc: NpcRow): void {
    this.bindSubject(gd.bag);
    super.refresh(npc);
  }

  override update(id: number): void {
    // `offer` swaps the rows but keeps the text and the scroll position, which a full refresh
    // would reset to the top.
    if (id === Notif.BAG && this.opd.data) this.offer(this.options(this.opd.data));
  }

  protected override options({ param }: NpcRow): NpcOption[] {
    return recipes(Number(param)).map((recipe) => {
      const itemId = productOf(recipe);
      // Two materials read as "A×2 B×3". `isOpen` only greys the hint; the row still answers a
      // tap.
      return {
        caption: nameOf(itemId),
        hint: itemCounts(recipe.itemid1)
          .map(({ itemId: id, count }) => `${nameOf(id)}×${count}`)
          .join(' '),
        isOpen: checkCostItems(recipe.itemid1, true),
        item: GridFactory.createItemGridVo(itemId, null, 1),
        run: () => CompoundModel.ins().send3(recipe.id, 1, 0),
      };
    });
  }
}
