/*
 * Lets the player pick how many times a recipe is run and sends that as one order. `refr` works
 * out from the bag how often the materials suffice and sets the range of the picker by it; the
 * reply that something was crafted closes the window.
 */
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import { GridFactory } from '#logic/items/GridFactory';
import { kindOf, nameOf } from '#logic/items';
import { usableCount } from '#logic/items/usable';
import { itemCount, itemCounts } from '#logic/text/items';
import { CompoundModel } from '#net/models/CompoundModel';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

type Groups = RowOf<'compound'>;
export type Recipe = Groups[keyof Groups] extends readonly (infer R)[] | undefined ? R : never;

const DECOMPOSITION = 2;
const EQUIPMENT = 2;
const SLIDER_END = 100;

/** Makes or takes apart many at once: `new UIData(recipe)`. */
export class BatchItemCompoundAlert extends skinned(PopUpBase<Recipe>, 'BatchItemCompoundSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      const { data } = this.opd;
      // The last argument is the box for a sure success, which this window doesn't offer, so it is
      // 0.
      if (data) CompoundModel.ins().send3(data.id, this.picker.value, 0);
    }, this.btn_ok);
  }

  override refr(): void {
    const { data: recipe } = this.opd;
    if (!recipe) return;
    this.bindSubject(gd.bag);
    const apart = recipe.type4 === DECOMPOSITION;
    this.txt_title.text = apart ? '批量分解' : '批量合成';
    this.btn_ok.label = apart ? '分解' : '合成';
    const { itemId = 0 } = itemCount(apart ? recipe.itemid1 : recipe.product) ?? {};
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    this.txt_name.text = nameOf(itemId);
    const most = this.mostOf(recipe);
    this.btn_ok.enabled = most > 0;
    this.btn_ok.filters = most > 0 ? [] : [FilterUtil.FILTER_GRAY()];
    // Equipment starts at 1, other things at the most possible but no more than 100: with 250
    // possible the picker starts at 100 and still reaches 250.
    const start = kindOf(itemId) === EQUIPMENT ? 1 : Math.min(most, SLIDER_END);
    this.picker.setRange(Math.min(1, most), most, start);
  }

  /** How often the materials suffice. */
  private mostOf({ itemid1 }: Recipe): number {
    // The scarcest material decides: 10 held at 3 each and 4 held at 2 each give 3 and 2, so 2.
    // Counts of 0 are dropped, as they would divide by zero. With no materials left the answer is
    // 0, since `Math.min` of nothing is infinite.
    const times = itemCounts(itemid1)
      .filter(({ count }) => count > 0)
      .map(({ itemId, count }) => Math.floor(usableCount(itemId) / gd.crafting.discounted(itemId, count)));
    return times.length > 0 ? Math.min(...times) : 0;
  }

  override update(id: number): void {
    if (id === Notif.CRAFTED) this.closeUI();
  }
}
