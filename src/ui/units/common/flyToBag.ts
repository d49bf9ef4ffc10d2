import type { PointData } from 'pixi.js';
import { itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { flyPicture } from '#platform/controls/fly';
import type { View } from '#platform/ui/View';
import { uim } from '#registry';
import { itemPicture } from '#ui/framework/pictures';

const MOST = 5;

/** Where the main screen has placed its bag on the stage. */
export const bagPlace: { at?: PointData } = {};

/** Lets what was won ("id#count&id#count") fly from a view into the bag, or to another view. */
export function flyToBag(won: Joined, from: View, to?: View): void {
  const end = to ?? bagPlace.at;
  if (!end) return;
  const layer = uim.layers.tipLayer;
  itemCounts(won)
    .slice(0, MOST)
    .forEach(({ itemId }, i) => {
      const flight = { layer, from, to: end, time: 700 + 90 * i, arc: 60, scale: 0.5 };
      flyPicture(itemPicture(itemId), flight);
    });
}
