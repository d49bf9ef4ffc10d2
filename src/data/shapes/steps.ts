import { checkCondition } from '#logic/conditions/check';
import { callsForPay } from '#logic/items/costs';

/**
 * Whether a red dot asks for the next step on a chain of rows: it has a price, its condition holds and the price calls for it.
 * Rows name their columns differently, and some put the price on the row held, others on the row to reach; so a class
 * picks them: `canStep(next?.needItem, next?.condition)`. Without a row there is no step.
 */
export function canStep(cost: string | undefined, condition?: string, boundCounts = true): boolean {
  return !!cost && (!condition || checkCondition(condition)) && callsForPay(cost, boundCounts);
}
