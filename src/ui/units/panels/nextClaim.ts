import type { Claim } from '#data/shapes/claims';
import { goalState } from '#data/shapes/goals';
import type { Joined } from '#logic/text/joined';

/** A reward on the way of a score. */
export interface Milestone {
  id: number;
  target: number;
  reward: Joined;
}

export interface Progress {
  title: string;
  now: number;
  /** The ids of what was taken. */
  taken: readonly number[];
  claim(id: number): void;
}

/** The first reward that was not taken yet; once all were, the last one stays in sight. */
export function nextClaim(
  steps: readonly Milestone[],
  { title, now, taken, claim }: Progress,
): Claim | undefined {
  const step = steps.find(({ id }) => !taken.includes(id)) ?? steps.at(-1);
  if (!step) return undefined;
  const { id, target, reward } = step;
  const state = goalState(now >= target, taken.includes(id));
  return { key: `${title}${id}`, title, reward, state, now, target, claim: () => claim(id) };
}
