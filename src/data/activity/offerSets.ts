import type { RowOf } from '#config/tables';
import { groupBy, inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

type Pack = RowOf<'purchase'>[number];

/**
 * The packs that an activity sells this time: with each opening the next set, and once all had their turn the last one
 * in use. Without a set of that number the next lower one, else the first.
 */
export function currentSet(activityId: number): readonly Pack[] {
  const sets = [...groupBy(inOrder(cm.purchase[activityId]), ({ round }) => round)].sort(([a], [b]) => a - b);
  const last = sets.at(-1)?.[1][0]?.lastRound || Infinity;
  const wanted = Math.min(gd.openings.GetActivityOpenCount(activityId), last);
  return (sets.findLast(([round]) => round <= wanted) ?? sets[0])?.[1] ?? [];
}
