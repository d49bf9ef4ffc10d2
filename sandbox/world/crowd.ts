import { Guild } from './Guild';
import { guildName } from './names';
import { Team } from './Team';
import { Walker } from './Walker';
import type { World } from './World';

const CHECK = 20_000;

/** Keeps some people in the world: when one leaves, another comes. */
export function gatherCrowd(world: World, size: number): void {
  const come = (): void => {
    const walker = new Walker(world, Math.ceil(world.random() ** 1.5 * 28));
    const guilds = [...world.heroes].flatMap(({ guild }) => (guild?.leader instanceof Walker ? guild : []));
    if (guilds.length > 0 && world.chance(0.7)) world.pick(guilds).take(walker);
    else if (world.chance(0.4)) found(walker);
    joinTeam(walker);
  };
  for (let i = 0; i < size; i++) come();
  world.clock.every(CHECK, () => {
    const present = [...world.heroes].filter((hero) => hero instanceof Walker).length;
    if (present < size && world.chance(0.6)) come();
  });
}

const KNOWN = 8;
/** Some of those who play by themselves. */
export const crowdOf = ({ heroes }: World): Walker[] =>
  [...heroes].filter((hero) => hero instanceof Walker).slice(0, KNOWN);

/** Some guilds ask whom they take, and some have chosen a camp. */
function found(walker: Walker): void {
  const { world } = walker;
  const guild = new Guild(guildName(world), walker);
  guild.isOpen = world.chance(0.6);
  guild.camp = world.whole(0, 2);
}

/** Some go together from the start. */
function joinTeam(walker: Walker): void {
  const { world } = walker;
  const teams = [...world.heroes].flatMap(({ team }) => team ?? []);
  const open = teams.filter(({ captain, isFull }) => captain instanceof Walker && !isFull);
  if (open.length > 0 && world.chance(0.3)) world.pick(open).take(walker);
  else if (world.chance(0.15)) new Team(walker);
}
