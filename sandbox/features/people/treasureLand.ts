/** The treasure land of a guild: officers open it, members fight in it, and a wheel stands at its gate. */
import { Drawn } from '#data/bag/drawn';
import { Global } from '#logic/globals';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { UnionbaodiModel } from '#net/models/UnionbaodiModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { weekOf } from '../../world/days';
import type { Guild } from '../../world/Guild';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import type { Monster } from '../../world/Monster';
import { ofEach, ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { leavesMore } from '../../world/loot';
import { enterInstance, payOut } from '../instances/entries';
import { officeOf } from './guildOffice';
import { considers } from './manners';

/** The instance, and the row of `guildConfigs` with the condition of those who enter. */
const LAND = 8101;
const ACTIVITY = 3;
const TIMES_A_WEEK = 2;
const LASTS = 7_200_000;
/** The row of `global` with the prices of the wheel, by turns. */
const PRICES = 43190;
const CELLS = 8;

/** How often a guild has opened its land this week, since when it is open, and whether its bosses have fallen. */
interface Land {
  week: number;
  used: number;
  since: number;
  isCleared: boolean;
  /** Where its members fight. */
  place?: Instance | undefined;
}

const lands = ofEach(({ leader }: Guild): Land => {
  return { week: weekOf(leader.world), used: 0, since: -Infinity, isCleared: false };
});
/** The lands from which a hero has taken something this week, in whichever guild he was: by the moment of their opening. */
const visits = ofHero(({ world }) => ({ week: weekOf(world), lands: new Set<string>() }));
const keyOf = (guild: Guild): string => `${guild.id} ${lands(guild).since}`;
const hasHadAll = (hero: Hero, guild: Guild): boolean =>
  visits(hero).lands.size >= TIMES_A_WEEK && !visits(hero).lands.has(keyOf(guild));

const whyOutside = (hero: Hero): string | undefined =>
  missing(hero, content.tables.guildConfigs[ACTIVITY]?.condition ?? '');
/** Until its time is over or its bosses are. */
const isOpen = ({ world }: Hero, guild: Guild): boolean =>
  !lands(guild).isCleared && world.clock.now < lands(guild).since + LASTS;

/** What the wheel shows a hero in a week: rows of `baoDiZhuanPan`. */
const wheels = ofHero(({ world }) => ({
  week: weekOf(world),
  cells: Object.keys(content.tables.baoDiZhuanPan).map(Number).slice(0, CELLS),
  won: [] as number[],
}));

function tell(hero: Hero): void {
  const { guild, world } = hero;
  const { used, since } = guild ? lands(guild) : { used: 0, since: 0 };
  const openTime = guild && isOpen(hero, guild) && !hasHadAll(hero, guild) ? world.seconds(since) : 0;
  const own = visits(hero).lands.size;
  const counts = { totalCount: TIMES_A_WEEK, usedCount: Math.max(used, own), todayCount: used, myCount: own };
  hero.send(UnionbaodiModel, 4, { ...counts, openTime, bossIdx: 0 });
  const { cells, won } = wheels(hero);
  hero.send(UnionbaodiModel, 6, {
    totalTurnCount: CELLS,
    freeTurnCount: Math.max(0, 1 - won.length),
    turnedCount: won.length,
    rewardItems: cells,
    rewardedList: won,
  });
}
on(UnionbaodiModel, 3, (hero) => {
  tell(hero);
  askLeader(hero);
});
when('enlisted', (hero) => {
  const { guild, place } = hero;
  const isInLand = place instanceof Instance && place.rules.id === LAND;
  // Whoever is no member any more has to go.
  if (isInLand && (!guild || lands(guild).place !== place)) hero.goBack();
  tell(hero);
});
when('dawned', (hero) => {
  const week = weekOf(hero.world);
  const land = hero.guild && lands(hero.guild);
  if (land && land.week !== week) Object.assign(land, { week, used: 0 });
  if (visits(hero).week !== week) Object.assign(visits(hero), { week, lands: new Set() });
  if (wheels(hero).week !== week) Object.assign(wheels(hero), { week, won: [] });
  tell(hero);
});

function open(guild: Guild, opener: Hero): void {
  const land = lands(guild);
  Object.assign(land, { used: land.used + 1, since: guild.leader.world.clock.now, isCleared: false });
  for (const member of guild.members.keys()) {
    tell(member);
    member.inform(`${opener.name}开启了行会宝地`);
  }
}

/** Why a guild can't open its land now. */
function whyClosed(hero: Hero, guild: Guild): string | undefined {
  if (isOpen(hero, guild)) return '宝地已经开着了';
  const isUsedUp = lands(guild).used >= TIMES_A_WEEK || visits(hero).lands.size >= TIMES_A_WEEK;
  return isUsedUp ? '本周开启次数已用完' : undefined;
}

on(UnionbaodiModel, 1, (hero) => {
  const guild = officeOf(hero);
  if (!guild) return;
  const reason = whyClosed(hero, guild);
  if (reason) hero.warn(reason);
  else open(guild, hero);
});

/** A leader who plays by himself opens the land for players who may enter it, at most once a day. */
function askLeader(hero: Hero): void {
  const { guild, world } = hero;
  if (!guild || !(guild.leader instanceof Walker) || whyOutside(hero)) return;
  if (world.timeAt(lands(guild).since) >= world.midnight) return;
  considers(guild.leader, hero, (agrees) => {
    if (agrees && hero.guild === guild && !whyClosed(hero, guild)) open(guild, guild.leader);
  });
}

/** What its bosses guard, as the page shows it. */
const BOSSES = 43180;
const guardedBy = ({ monsterId }: Monster): number[] =>
  numbers(setting(BOSSES)).includes(monsterId) ? numbers(setting(Global.GUILD_TREASURES)) : [];
leavesMore((_, monster) => guardedBy(monster).map((itemId) => [itemId, 1]));
/** They know the guild, not the hero: whoever has helped gets as much. */
when('helped', (hero, monster) => {
  for (const itemId of guardedBy(monster)) hero.gain(itemId, 1);
});

on(UnionbaodiModel, 2, (hero) => {
  const { guild } = hero;
  const reason = whyOutside(hero);
  if (guild && lands(guild).isCleared) return hero.warn('宝地已经搬空了');
  if (!guild || !isOpen(hero, guild)) return hero.warn('宝地还没有开启');
  if (reason) return hero.warn(reason);
  if (hasHadAll(hero, guild)) return hero.warn(`每人每周只能进${TIMES_A_WEEK}次宝地，下周再来`);
  visits(hero).lands.add(keyOf(guild));
  tell(hero);
  const land = lands(guild);
  if (land.place && !land.place.isOver) return land.place.enter(hero);
  land.place = enterInstance(hero, LAND, {
    stays: true,
    seconds: (land.since + LASTS - guild.leader.world.clock.now) / 1000,
    won(winner) {
      payOut(winner, content.tables.duplicate[LAND]!);
      if (land.isCleared) return;
      land.isCleared = true;
      for (const member of guild.members.keys()) tell(member);
    },
  });
});

const price = (turns: number): string => entries(setting(PRICES), '|')[turns] ?? '';

on(UnionbaodiModel, 7, (hero) => {
  const { cells, won } = wheels(hero);
  const left = cells.filter((id) => !won.includes(id));
  if (left.length === 0) return hero.warn('次数已用完');
  const cost = price(won.length);
  if (numberAt(cost, 1) > 0 && !hero.pays(cost)) return;
  const id = hero.world.pick(left);
  won.push(id);
  const [itemId = 0, count = 0] = numbers(content.tables.baoDiZhuanPan[id]?.item);
  hero.gain(itemId, count);
  hero.bag.action = Drawn.WHEEL;
  hero.send(UnionbaodiModel, 8, cells.indexOf(id));
  tell(hero);
});
