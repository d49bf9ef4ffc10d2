/** What drinking a potion brings back. */
import { ItemColumn } from '#config/rows/item';
import { cm } from '#registry';
import { fields } from './text/joined';

/** The places of the amounts in a potion's parameter. */
export const Refills = { HEALTH: 0, INNER: 1 } as const;
export type Refills = (typeof Refills)[keyof typeof Refills];

/** Whether a potion gives any of it, as a number or in percent. */
export function refills(itemId: number, what: Refills): boolean {
  return Number.parseFloat(fields(cm.item[itemId]?.[ItemColumn.useParam])[what] ?? '') > 0;
}
