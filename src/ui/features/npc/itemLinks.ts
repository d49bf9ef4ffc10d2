/** Links to items in what NPCs say. */
import type { PointData } from 'pixi.js';
import { GridFactory } from '#logic/GridFactory';
import { Html } from '#logic/Html';
import { kindOf, nameOf } from '#logic/items';
import { Logic } from '#logic/Logic';
import { itemCounts } from '#logic/text/items';
import { openCellTip } from '#ui/framework/cells/cellTip';

const LINK_STYLE = 50;

/** "Name*count + name*count", each of which opens its tooltip. */
export function itemLinks(items: string): string {
  return itemCounts(items)
    .map(({ itemId, count }) => {
      const text = Html.str(`${nameOf(itemId)}*${count}`, Logic.getCol(LINK_STYLE), true);
      return `<a href="event:item|${kindOf(itemId)}|${itemId}">${text}</a>`;
    })
    .join(' + ');
}

/** Opens the item of a link, "item|kind|id" or "…#item_tips#id". */
export function followLink(link: string, { x, y }: PointData): void {
  const id = /^item\|\d+\|(\d+)$|^[^#]+#item_tips#(\d+)$/.exec(link)?.slice(1).find(Boolean);
  if (id) openCellTip(GridFactory.createItemGridVo(Number(id), null, 1), { xx: x, yy: y, x });
}
