/*
 * Fills a prize from its data and runs two lights over it, each with its own tween. `dataChanged`
 * sets picture, note and marks; `lit` and `won` are set from outside and are untouched by new
 * data.
 */
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { Tween } from '#platform/services/Tween';
import { skinned } from '#platform/ui/skin/skinned';
import { itemCells } from '../rewardCells';
import type { Prize } from './Prize';

const FADE = 380;
const BREATH = 600;

/** A prize among others: the light that runs past leaves a trail, what is won keeps shining. */
export class PrizeCell extends skinned(ItemRenderer<Prize>, 'PrizeCellSkin') {
  private shown: Prize['item'];
  #won = false;

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { item, picture, taken = false, note = '', special = false } = data;
    this.img_picture.source = picture;
    this.img_special.visible = special;
    this.img_taken.visible = taken;
    this.item.alpha = taken ? 0.55 : 1;
    this.txt_note.text = note;
    this.grp_note.visible = note !== '';
    // Only a changed `item` builds new cell data; what stands above is refreshed each time.
    if (item === this.shown) return;
    this.shown = item;
    this.item.data = itemCells(item)[0] ?? null;
  }

  /** The light stands here, or has gone on. */
  set lit(lit: boolean) {
    const { img_light } = this;
    if (lit) {
      Tween.removeTweens(img_light);
      // A light already below full alpha is left to its fade, so a repeated `false` does not start
      // it again.
      img_light.alpha = 1;
    } else if (img_light.alpha === 1) Tween.get(img_light, { replace: true }).to({ alpha: 0 }, FADE);
  }

  get won(): boolean {
    return this.#won;
  }

  set won(won: boolean) {
    if (won === this.#won) return;
    this.#won = won;
    const { img_won } = this;
    img_won.visible = won;
    img_won.alpha = 1;
    // The loop never ends by itself, so it must be removed when `won` is dropped.
    Tween.removeTweens(img_won);
    if (won) Tween.get(img_won, { loop: true, yoyo: true }).to({ alpha: 0.45 }, BREATH);
  }
}
