import type { ActivityRow } from '#logic/activities/running';
import { counted, writeLine } from '#data/bag/lines';
import { ItemColumn } from '#config/rows/item';
import { kindOf, nameOf } from '#logic/items';
import { checkCostItems } from '#logic/items/costs';
import { follow, travel } from '#logic/links';
import { present } from '#logic/lists';
import { type ItemCount, itemCount, itemCounts } from '#logic/text/items';
import { type Joined, numberAt } from '#logic/text/joined';
import { cm, gd, ncm, uim } from '#registry';
import { UIData } from '#ui/framework/UIData';
import type { Prize } from '#ui/units/draws/Prize';

/** A kind of items. */
const MONEY = 1;
const [WAYS, HUB] = [808, 536];

/** Whether a hunt can be paid; else the window opens that tells where its price is had, or money is offered. */
export function paysHunt(cost: Joined): boolean {
  const price = itemCount(cost);
  if (!price || checkCostItems(cost, true)) return !!price;
  if (kindOf(price.itemId) === MONEY) gd.using.showLack(price.itemId, price.count);
  else uim.show(WAYS, new UIData(null, price.itemId));
  return false;
}

/** The prizes that were found: of equal ones the first. What is no prize here is left out. */
export const foundIn = (prizes: readonly Prize[], found: readonly (ItemCount | null)[]): number[] =>
  present(found).flatMap(
    ({ itemId, count }) => prizes.find(({ item }) => item === `${itemId}#${count}`)?.key ?? [],
  );

/** Finds with equal ones as one, in the order of their ids: "id#count&id#count". */
export function summed(found: readonly (ItemCount | null)[]): string {
  const sums: Record<number, number> = {};
  for (const { itemId, count } of present(found)) sums[itemId] = (sums[itemId] ?? 0) + count;
  return Object.entries(sums)
    .map(([itemId, count]) => `${itemId}#${count}`)
    .join('&');
}

const qualityOf = ({ itemId }: ItemCount): number => cm.item[itemId]?.[ItemColumn.quality] ?? 0;

/** What goes to the warehouse comes by no bag that would tell it. The best comes last: it can be read longest. */
export const tellFinds = (found: readonly (ItemCount | null)[]): void =>
  ncm.show(
    itemCounts(summed(found))
      .sort((a, b) => qualityOf(a) - qualityOf(b))
      .map(({ itemId, count }) => writeLine({ gain: true, text: counted(nameOf(itemId), count) })),
  );

/**
 * Sends the hero to where an activity hunts: its link names the hunt and the places it leads to; without a place the hunt
 * has a page of its own. The map's controls look up the hunt that he is after.
 */
export function goHunting(row: ActivityRow, place = 1): void {
  const hunt = cm.activitys[numberAt(row.link, 0)] ?? row;
  const to = numberAt(row.link, place);
  gd.digMap.xunbaoWaAct = hunt;
  gd.digMap.beadHunt = undefined;
  if (to) travel(to);
  else follow(`1#${HUB}#${hunt.group}#${hunt.id}`);
}
