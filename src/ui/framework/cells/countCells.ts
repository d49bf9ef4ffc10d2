/*
 * Item cells that write their own text over the common cell. Each runs the base redraw first and
 * then sets its label, so the base can't overwrite it. The two counting cells compare a held
 * amount with the needed one and colour the count label by the result.
 */
import type { GridData } from '#logic/items/GridData';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { Logic } from '#logic/Logic';
import { Label } from '#platform/ui/Label';
import { gd } from '#registry';
import { BagEquipRender } from './BagEquipRender';

const ENOUGH = 50;
const LACKING = 49;
const PLAIN = 46;

/** A cell that writes what is held and what is needed. */
export class showCountItemRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const { item } = this;
    if (!item || item.hideCount) return;
    const { itemId, count, showHasCount, isEquipCount } = item;
    const held = gd.bag.getCount(itemId, true, true, true, isEquipCount);
    // With `showHasCount`, 3 held against a count of 5 takes LACKING, and 5 against 5 takes
    // ENOUGH. Without it only the count is written, in the plain style.
    const [text, style] = showHasCount
      ? [`${Html.numToWan(held)}/${Html.numToWan(count)}`, held >= count ? ENOUGH : LACKING]
      : [Html.numToWan(count), PLAIN];
    this.count.textFlow = Html.getHTML(text, Logic.getCol(style));
  }
}

/** A cell of a cost: the needed count, coloured by whether `hasCount` covers it. */
export class mijiBagItemRender extends BagEquipRender {
  protected override dataChanged(): void {
    super.dataChanged();
    const item = this.item as (GridData & { hasCount?: number }) | null;
    if (!item) return;
    // A record without `hasCount` counts as holding nothing, so a count above zero is coloured as
    // lacking.
    const { count, hasCount = 0 } = item;
    const colour = Logic.getCol(hasCount >= count ? ENOUGH : LACKING);
    this.count.textFlow = Html.getHTML(Html.numToWan3(count), colour);
  }
}

/** A cell with the item's name below it. */
export class GuideItemRender extends BagEquipRender {
  private readonly txt_name = this.addChild(new Label());

  constructor() {
    super();
    this.height = 82;
    this.bgImg.setSize(60, 60);
    Object.assign(this.txt_name, { textStyle: 'small', textAlign: 'center', x: -8, y: 64, width: 76 });
  }

  protected override dataChanged(): void {
    super.dataChanged();
    // Without an item the name is emptied; otherwise that of the item before would stay.
    this.txt_name.text = this.item ? nameOf(this.item.itemId) : '';
  }
}
