/*
 * Draws one card of the codex from the hero's level of it and the number of its items in his bag.
 * The card's row gives picture, name and land, while `priceOf` tells what the next step takes.
 * Rows are drawn anew through `dataChanged`, so level and count are looked up each time and not
 * kept.
 */
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';
import { headOf } from '#ui/units/bosses/BossRow';
import { itemCount } from '#logic/text/items';
import { type Card, priceOf, TOP } from './cards';

/** A monster's card: pale until it is activated. */
export class TuLuRender extends skinned(ItemRenderer<Card>, 'TuLuRenderSkin') {
  private readonly dots = new ViewHint();

  constructor(skinName?: string) {
    super(skinName);
    this.cursor = 'pointer';
    this.own(() => this.dots.dispose());
  }

  protected override dataChanged(): void {
    const { data: card } = this;
    if (!card) return;
    const level = gd.tulu.levelOf(card.order);
    const price = itemCount(priceOf(card));
    // Without a readable price there is no item to count, so nothing counts as held.
    const held = price ? gd.bag.getCount(price.itemId, true) : 0;
    this.img_frame.source = `quality_${card.land + 1}`;
    this.img_pic.source = headOf(Number(card.pic));
    this.img_pic.alpha = this.img_frame.alpha = level ? 1 : 0.4;
    this.txt_name.text = card.name;
    this.txt_level.text = `${level}级`;
    const isTop = level >= TOP;
    this.txt_info.text = isTop ? '已满级' : level ? `${held}/${price?.count ?? 0}` : '未激活';
    // Good means finished or ready to be raised: at level 4 with a price of 5, holding 5 is
    // enough. A card at level 0 stays a mere hint even if it could be paid, as its text only says
    // that it is not activated.
    this.txt_info.textStyle = isTop || (level && held >= (price?.count ?? 0)) ? 'good' : 'hint';
    this.dots.updateHint(this, gd.tulu.hint(card.order), -8, 2);
  }
}
