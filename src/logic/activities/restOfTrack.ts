import { itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';

/** What a yuan costs when the rest of the way is bought at once. */
const TALISMAN = 2;
const TALISMANS_A_YUAN = 10;

/**
 * What is missing to the last prize for purchases, and the price of all of it at once: each as much as the cheapest pack.
 * Nothing when none is missing.
 */
export function restOfTrack(
  packs: readonly { buy: number }[],
  stages: Joined,
  purchases: number,
): { count: number; talismans: number; price: string } | undefined {
  const prices = packs.flatMap(({ buy }) => (buy > 0 ? buy : []));
  const count = (itemCounts(stages).at(-1)?.itemId ?? 0) - purchases;
  if (prices.length === 0 || count <= 0) return undefined;
  const talismans = Math.min(...prices) * TALISMANS_A_YUAN * count;
  return { count, talismans, price: `${TALISMAN}#${talismans}` };
}
