import { Guild } from './Guild';
import { guildName } from './names';
import { Walker } from './Walker';
import type { World } from './World';

const CHECK = 20_000;

/** Keeps some people in the world: when one leaves, another comes. */
export function gatherCrowd(world: World, size: number): void {
  const come = (): void => {
    const walker = new Walker(world, Math.ceil(world.random() ** 1.5 * 28));
    const guilds = [...world.heroes].flatMap(({ guild }) => guild ?? []);
    if (guilds.length > 0 && world.chance(0.7)) world.pick(guilds).take(walker);
    else if (world.chance(0.4)) new Guild(guildName(world), walker);
  };
  for (let i = 0; i < size; i++) come();
  world.clock.every(CHECK, () => {
    const present = [...world.heroes].filter((hero) => hero instanceof Walker).length;
    if (present < size && world.chance(0.6)) come();
  });
}
