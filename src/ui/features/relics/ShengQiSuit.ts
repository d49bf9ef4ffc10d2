/*
 * Shows the suit that relicSuit works out: its pieces in a list, how many are active, and the
 * bonus. The pop-up reckons nothing itself and reads the suit anew at each draw, with gd.shengqi
 * as its subject. Pieces that aren't active are paled in their rows.
 */
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { type RelicSuit, relicSuit } from './relicSuit';

/** A relic of the suit. */
class PieceRow extends skinned(ItemRenderer<RelicSuit['pieces'][number]>, 'RelicPieceSkin') {
  protected override dataChanged(): void {
    // A row may be without data, and then keeps what it last showed.
    if (!this.data) return;
    const { group, name, active } = this.data;
    this.img_relic.source = `relic_${group}`;
    this.txt_name.text = name;
    this.img_relic.alpha = active ? 1 : 0.4;
    this.txt_name.textStyle = active ? 'text' : 'hint';
  }
}

/** The suit of the relics: which are active, and what they give together. */
export class ShengQiSuit extends skinned(PopUpBase, 'ShengQiSuitSkin') {
  protected override subjects = () => [gd.shengqi];

  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  protected override myCreated(): void {
    this.list.itemRenderer = PieceRow;
  }

  protected override draw(): void {
    const suit = relicSuit();
    // Without a suit the pop-up stays as it is instead of failing on the title.
    if (!suit) return;
    // With 3 active pieces of 6 needed, the name is followed by (3/6).
    this.txt_title.text = `${suit.name}(${suit.count}/${suit.need})`;
    this.list.show(suit.pieces);
    this.txt_bonus.textFlow = Html.toEle(suit.bonus);
  }
}
