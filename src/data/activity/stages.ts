import type { RowOf } from '#config/tables';
import { groupBy } from '#logic/rows';
import { cm } from '#registry';
import { type Claim, readyFirst } from '../shapes/claims';
import { goalClaim } from './goalClaims';

type Goal = RowOf<'activitygoals'>[number];

const targetOf = ({ goal }: Goal): number => cm.goals[goal]?.showCount ?? goal;

/** Goals that come stage by stage. */
export interface Stage {
  key: number;
  /** What can be taken first, then by their places. */
  claims: Claim[];
  /** The goal that is praised above the others. */
  special: Claim | undefined;
}

/** How far the player is beyond the stage before. */
function claimFrom(goal: Goal, mark: number): Claim {
  const claim = goalClaim(goal);
  const target = Math.max(1, targetOf(goal) - mark);
  return { ...claim, target, now: Math.min(target, Math.max(0, (claim.now ?? 0) - mark)) };
}

/** The first stage in which something is unclaimed, else the last one. */
export function currentStage(activityId: number): Stage {
  const goals = (cm.activitygoals[activityId] ?? []).toSorted((a, b) => a.index - b.index);
  const stages = [...groupBy(goals, ({ showgroup }) => showgroup)].sort(([a], [b]) => a - b);
  const isOpen = (row: Goal): boolean => goalClaim(row).state !== 'claimed';
  const open = stages.findIndex(([, rows]) => rows.some(isOpen));
  const place = open < 0 ? stages.length - 1 : open;
  const [key = 0, rows = []] = stages[place] ?? [];
  const markOf = (at: number): number => Math.max(0, ...(stages[at - 1]?.[1] ?? []).map(targetOf));
  const praised = goals.filter(({ special }) => special > 0);
  const special = praised.find(isOpen) ?? praised.at(-1);
  return {
    key,
    claims: readyFirst(rows.filter((row) => !row.special).map((row) => claimFrom(row, markOf(place)))),
    special: special && claimFrom(special, markOf(stages.findIndex(([, all]) => all.includes(special)))),
  };
}
