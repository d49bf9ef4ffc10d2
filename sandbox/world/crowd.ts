import { Guild } from './Guild';
import type { Hero } from './Hero';
import { guildName } from './names';
import { Team } from './Team';
import { Walker } from './Walker';
import type { World } from './World';

const CHECK = 20_000;
/** So many guilds of those who play by themselves: they last, so that who has met one finds it again. */
const GUILDS = 4;

/** Keeps some people in the world: when one leaves, another comes. */
export function gatherCrowd(world: World, size: number): void {
  const come = (): void => {
    const walker = new Walker(world, Math.ceil(world.random() ** 1.5 * 28));
    const guilds = openGuilds(world);
    if (guilds.length > 0 && world.chance(0.7)) world.pick(guilds).take(walker);
    else if (guilds.length < GUILDS && world.chance(0.4)) found(walker);
    joinTeam(walker);
  };
  for (let i = 0; i < size; i++) come();
  world.clock.every(CHECK, () => {
    const present = [...world.heroes].filter((hero) => hero instanceof Walker).length;
    if (present < size && world.chance(0.6)) come();
  });
}

/** Guilds that those lead who play by themselves, each once a member. */
const openGuilds = ({ heroes }: World): Guild[] =>
  [...heroes].flatMap(({ guild }) => (guild?.leader instanceof Walker ? guild : []));

const ALIKE = 10;
/** Somebody of another guild whom a hero can measure himself with: who plays already, or comes for that. */
export function rivalOf({ world, guild, level, place }: Hero): Walker {
  const isRival = (one: Hero): one is Walker =>
    one instanceof Walker &&
    !!one.guild &&
    one.guild !== guild &&
    !one.team &&
    !one.isDead &&
    one.place !== place;
  const known = [...world.heroes].filter(isRival).find((one) => Math.abs(one.level - level) <= ALIKE);
  if (known) return known;
  const rival = new Walker(world, Math.max(1, level - world.whole(3, 6)));
  const others = openGuilds(world).filter((other) => other !== guild);
  if (others.length > 0) world.pick(others).take(rival);
  else found(rival);
  return rival;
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
