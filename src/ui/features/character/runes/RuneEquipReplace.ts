/*
 * Shows the runes that fit one slot and turns a tap on a row into wearing or taking off. The
 * window reads the bag and the worn gear afresh on each draw, and each row compares its own rune
 * with the worn one to choose its label, its hint and its action. The slot comes in as the
 * window's opening data.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { gradeOf, nameOf, slotOf } from '#logic/items';
import type { Long } from '#platform/Long';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { ViewHint } from '#ui/framework/ViewHint';
import { takeOff } from '#ui/units/wornCells';

interface Rune {
  itemId: number;
  lid: Long | null;
}

/** A rune for the slot: it is set in, takes the worn one's place, or is taken off. */
class RuneRow extends skinned(ItemRenderer<Rune>, 'RuneRowSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    onTap(this.btn, () => this.act());
    this.own(() => this.dots.dispose());
  }

  /**
   * Zero stands for an empty slot, and also for a row that has no data yet.
   */
  private get worn(): number {
    return gd.worn.equipInfo[slotOf(this.data?.itemId ?? 0)]?.itemId ?? 0;
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { itemId } = this.data;
    const { worn } = this;
    this.item.data = GridFactory.createItemGridVo(itemId, null, 1);
    this.txt_name.text = nameOf(itemId).slice(-5);
    this.txt_lv.text = `LV.${gradeOf(itemId)}`;
    // The comparison is by item id, so a second copy in the bag of the worn rune also reads as one
    // to take off.
    this.btn.label = !worn ? '镶嵌' : worn === itemId ? '卸下' : '替换';
    this.dots.updateHint(this.btn, !worn || gradeOf(itemId) > gradeOf(worn));
  }

  private act(): void {
    if (!this.data) return;
    const { itemId, lid } = this.data;
    // This follows the same test as the label, so the two have to change together.
    if (this.worn === itemId) takeOff(slotOf(itemId));
    else if (lid) gd.using.wearEquip(cm.item[itemId], lid);
  }
}

/** The runes for a slot, the best first, with the worn one at the end. */
export class RuneEquipReplace extends skinned(PopUpBase<number>, 'RuneEquipReplaceSkin') {
  protected override subjects = () => [gd.bag, gd.player, gd.worn];

  protected override myCreated(): void {
    this.list.itemRenderer = RuneRow;
  }

  protected override draw(): void {
    const slot = this.opd.data ?? 0;
    // `toSorted` makes a new array, which leaves the bag's own list in its order.
    const held = gd.bag.getSubtype(slot).toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId));
    const worn = gd.worn.equipInfo[slot];
    const runes: Rune[] = [...held, ...(worn ? [worn] : [])];
    this.list.show(runes);
    this.txt_null.visible = runes.length === 0;
  }
}
