import type { Hero } from '../../world/Hero';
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

export function won({ world, name }: Hero, activityId: number, cfgId: number): void {
  const win = { name, cfgId, time: world.timeAt() };
  wins(world).set(activityId, [...winsOf(world, activityId), win].slice(-MOST));
}
