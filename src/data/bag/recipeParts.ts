import type { RowOf } from '#config/tables';
import { itemCounts, sumCounts } from '#logic/text/items';
import { numberAt } from '#logic/text/joined';
import { cm } from '#registry';

export type Recipe = RowOf<'compound'>[number][number];

interface Parts {
  product: number;
  materials: readonly (readonly [itemId: number, count: number])[];
}

const parts = new WeakMap<Recipe, Parts>();

/** There are thousands of recipes, and the bag looks through them at every change: each is read once. */
export function partsOf(recipe: Recipe): Parts {
  let read = parts.get(recipe);
  if (!read) {
    const materials = [...sumCounts(itemCounts(recipe.itemid1))].filter(([itemId]) => cm.item[itemId]);
    read = { product: numberAt(recipe.product, 0), materials };
    parts.set(recipe, read);
  }
  return read;
}
