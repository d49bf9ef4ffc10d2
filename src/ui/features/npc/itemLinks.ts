/** Links to items in what NPCs say. */
import { Html } from '#logic/Html';
import { kindOf, nameOf } from '#logic/items';
import { getCol } from '#logic/text/colour';
import { itemCounts } from '#logic/text/items';

const LINK_STYLE = 50;

/** "Name*count + name*count", each of which opens its tooltip. */
export function itemLinks(items: string): string {
  return itemCounts(items)
    .map(({ itemId, count }) => {
      const text = Html.str(`${nameOf(itemId)}*${count}`, getCol(LINK_STYLE), true);
      return `<a href="event:item|${kindOf(itemId)}|${itemId}">${text}</a>`;
    })
    .join(' + ');
}
