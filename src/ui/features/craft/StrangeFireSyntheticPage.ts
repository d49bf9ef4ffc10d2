/*
 * Offers the fire recipes of `yihuohecheng`, sends the picked materials with the key of the recipe
 * and shows what came of it. A tap ends in `make`; the answer reaches `update`, which empties the
 * places and lets the reward fly to the bag.
 */
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import type { Reply } from '#net/defineModel';
import { StrangefireModel } from '#net/models/StrangefireModel';
import { cm, gd } from '#registry';
import { flyToBag } from '#ui/units/common/flyToBag';
import { type Mix, MixPage } from '#ui/units/recipes/MixPage';
import { placesOf, write } from './mixRows';

const FIRES = 1;
const MADE = 758;

/** Strange fires are made of two materials that the player chooses. */
export class StrangeFireSyntheticPage extends MixPage {
  protected readonly rulesText: number = 2826;
  protected readonly done: number = MADE;
  protected override readonly words = { place: '放入万字诀', empty: '请先选择万字诀' };
  protected override subjects = () => [gd.upgrades, gd.strangeFireData, gd.bag];

  protected recipes(): Mix[] {
    return inOrder(cm.yihuohecheng).flatMap((row) => {
      if (row.type !== FIRES) return [];
      // The first entry is the price. With two entries the second one is shown as fixed; with
      // three or more, none of the rest is.
      const [price, ...fixed] = itemCounts(row.itemid);
      return [
        {
          key: row.id,
          name: row.name,
          dot: gd.upgrades.canMakeFire(row),
          places: placesOf(row),
          // A single further entry is a material.
          fixed: fixed.length === 1 ? fixed : [],
          price: price ? write([price]) : '',
          gives: itemCounts(row.show),
          text: '可能得到其中一样',
        },
      ];
    });
  }

  protected make({ key }: Mix, [first = 0, second = 0]: readonly number[]): void {
    StrangefireModel.ins().send3(key, first, second);
  }

  /** Whether the rest suffices is the server's to say. */
  protected override refusal(recipe: Mix): string | undefined {
    const refusal = super.refusal(recipe);
    // Told apart by its text, so `words.empty` must stay exactly what the base class answers for
    // empty places.
    return refusal === this.words.empty ? refusal : undefined;
  }

  override update(id: number, data?: unknown): void {
    super.update(id);
    // Only this notification carries the reply that is read below.
    if (id !== MADE) return;
    this.empty();
    const { rewardId } = data as Reply<typeof StrangefireModel, 4>;
    if (rewardId) flyToBag(`${rewardId}#1`, this.panel.gives);
  }
}
