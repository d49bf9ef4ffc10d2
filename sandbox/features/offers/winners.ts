/*
 * Keeps a list of recent wins per world and activity, oldest first, shared by all heroes of that
 * world.
 */
import type { Hero } from '../../world/Hero';
import { crowdOf } from '../../world/crowd';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';

interface Win {
  name: string;
  cfgId: number;
  /** Milliseconds. */
  time: number;
}

const MOST = 50;
const wins = ofEach<World, Map<number, Win[]>>(() => new Map());

/** Who has won what in an activity, the latest last. */
export const winsOf = (world: World, activityId: number): Win[] => wins(world).get(activityId) ?? [];

const PACE = 600_000;

/** People who were here before have won some of these. */
export function beginWins(world: World, activityId: number, prizes: readonly number[]): void {
  if (winsOf(world, activityId).length > 0 || prizes.length === 0) return;
  // The first of the crowd won 10 minutes ago, the third 30. That is newest first, hence the
  // reversal before storing.
  const early = crowdOf(world).map(({ name }, i) => ({
    name,
    cfgId: world.pick(prizes),
    time: world.timeAt() - (i + 1) * PACE,
  }));
  wins(world).set(activityId, early.toReversed());
}

export function won({ world, name }: Hero, activityId: number, cfgId: number): void {
  const win = { name, cfgId, time: world.timeAt() };
  // A new array replaces the old one; a 51st win pushes out the oldest.
  wins(world).set(activityId, [...winsOf(world, activityId), win].slice(-MOST));
}
