/** What drinking a potion brings back. */
import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import { numberAt } from '../text/joined';

/** The places of the amounts in a potion's parameter. */
export const Refills = { HEALTH: 0, INNER: 1 } as const;
export type Refills = (typeof Refills)[keyof typeof Refills];

/** Whether the hero can drink a potion, and gets any of it, as a number or in percent. */
export function refills(itemId: number, what: Refills): boolean {
  const row = cm.item[itemId];
  if (!row || row[ItemColumn.level] > gd.player.level) return false;
  return numberAt(row[ItemColumn.useParam].replaceAll('%', ''), what) > 0;
}
