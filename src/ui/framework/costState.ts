import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { type ItemCount, itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import { gd } from '#registry';

/** How an entry of a cost stands. */
export interface CostState {
  held: number;
  enough: boolean;
  /** Green or red. */
  colour: number;
}

export function costState({ itemId, count }: ItemCount, bound = true): CostState {
  const held = gd.bag.getCount(itemId, bound);
  const enough = held >= count;
  return { held, enough, colour: enough ? Html.New101 : Html.New106 };
}

/** A cost in words: what is held and what it takes, green when it is enough. */
export const costText = (cost: Joined): string =>
  itemCounts(cost)
    .map((item) => {
      const { held, colour } = costState(item);
      return `${nameOf(item.itemId)}${Html.str(Html.numToWan(held), colour)}/${Html.numToWan(item.count)}`;
    })
    .join(' ');
