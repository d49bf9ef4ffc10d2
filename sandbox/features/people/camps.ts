/** The two camps: guilds choose one, and their members work for it. */
import { ItemColumn } from '#config/rows/item';
import { lastReached } from '#logic/rows';
import { entries, numberAt, numbers } from '#logic/text/joined';
import { ZhenyingModel } from '#net/models/ZhenyingModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import type { Guild } from '../../world/Guild';
import { boon, lastStand } from '../../world/boons';
import { count } from '../../world/counters';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofEach, ofHero } from '../../world/ofHero';
import { promised } from '../../world/promised';
import type { World } from '../../world/World';
import { draw, Offers, sells } from '../activities/shapes';
import { giveTask } from '../tasks';
import { guildBean, guildsOf, tellWorld } from './guildNews';
import { officeOf } from './guildOffice';

const camps = [1, 2] as const;
/** Rows of `global`: how long a guild that has left a camp waits, and the price of not waiting. */
const Wait = { TIME: 43170, PRICE: 43191 } as const;
const OWN_SERVER = 1;

const leftAt = ofEach((_guild: Guild) => ({ time: -Infinity }));

function tellCamp(hero: Hero): void {
  const { guild, world } = hero;
  const exit = guild ? leftAt(guild).time : -Infinity;
  const lastExit = Long.fromNumber(exit < 0 ? 0 : world.timeAt(exit));
  hero.send(ZhenyingModel, 2, { type: guild?.camp ?? 0, lastExit });
}
when('enlisted', tellCamp);

const strengthOf = ({ members }: Guild): number =>
  [...members.keys()].reduce((sum, hero) => sum + hero.level, 0);
const guildsIn = (world: World, camp: number): Guild[] => guildsOf(world).filter((one) => one.camp === camp);
const strengths = (world: World): number[] =>
  camps.map((camp) => guildsIn(world, camp).reduce((sum, guild) => sum + strengthOf(guild), 0));

/** The buff of the weaker camp, and what it adds to its members. */
const HELP = { buff: 14105, adds: '1#300|5#15&1#300|93#15&1#300|95#15' };

function isOutnumbered({ world, guild }: Hero): boolean {
  const [one = 0, other = 0] = strengths(world);
  return (guild?.camp === 1 && one < other) || (guild?.camp === 2 && other < one);
}
boon((hero) => (isOutnumbered(hero) ? [HELP.adds] : []));

function tellStrengths(hero: Hero): void {
  const [jingYun = 0, shenFeng = 0] = strengths(hero.world);
  const [jingYunCount = 0, shenFengCount = 0] = camps.map((camp) => guildsIn(hero.world, camp).length);
  hero.send(ZhenyingModel, 4, { jingYun, jingYunCount, shenFeng, shenFengCount, buffer: HELP.buff });
}

on(ZhenyingModel, 3, (hero) => {
  tellCamp(hero);
  tellStrengths(hero);
});

on(ZhenyingModel, 5, (hero, { value }) => {
  const guilds = guildsIn(hero.world, value);
  hero.send(ZhenyingModel, 6, {
    type: value,
    shiLiTotal: strengths(hero.world)[value - 1] ?? 0,
    zYShiLiBean: guilds.map((guild) => {
      const { unionId, unionName, leaderName, unionNum } = guildBean(guild);
      const named = { unionId, unionName, leaderId: guild.leader.lid, leaderName };
      return { ...named, memCount: unionNum, zhenYing: value, shiLi: strengthOf(guild), sid: OWN_SERVER };
    }),
  });
});

/** A camp that is more than twice as strong as the other takes nobody. */
function isFull(world: World, camp: number): boolean {
  const [one = 0, other = 0] = strengths(world);
  return camp === 1 ? one > 2 * other : other > 2 * one;
}

on(ZhenyingModel, 1, (hero, { type, confirmed }) => {
  const guild = officeOf(hero);
  const { world } = hero;
  if (!guild || ![0, ...camps].includes(type) || guild.camp === type) return;
  if (type > 0) {
    const waits = world.clock.now < leftAt(guild).time + Number(setting(Wait.TIME));
    if (guild.camp) return hero.warn('先退出现在的阵营');
    if (isFull(world, type)) return hero.warn('当前阵营处于饱和状态，无法加入');
    if (waits && !confirmed) return hero.warn('刚退出阵营，歇会儿再来');
    if (waits && !hero.pays(setting(Wait.PRICE))) return;
  } else leftAt(guild).time = world.clock.now;
  guild.camp = type;
  tellWorld(guild);
  for (const other of world.heroes) {
    tellStrengths(other);
    if (other.guild) other.refresh();
  }
});

// ---- the gear of the camps, and the gifts that awaken it

/** Where it is worn. All of it together gives what its lowest grade promises. */
const GEAR = { first: 71, last: 80 };
boon(({ worn, career }) => {
  const pieces = [...worn].filter(([slot]) => slot >= GEAR.first && slot <= GEAR.last);
  if (pieces.length <= GEAR.last - GEAR.first) return [];
  const lowest = Math.min(...pieces.map(([, { itemId }]) => itemRow(itemId)?.[ItemColumn.grade] ?? 0));
  const suit = lastReached(content.tables.lingzhuangsuitDic, ({ rank }) => rank <= lowest);
  return [promised(suit?.desc, career)];
});

const gifts = new Offers<(typeof content.tables.lingzhuang_gift)[number]>(
  ({ id }) => id,
  ({ showReward }) => ({ reward: showReward }),
);

function tellGifts(hero: Hero): void {
  const bought = gifts.had(hero, Object.values(content.tables.lingzhuang_gift));
  hero.send(
    ZhenyingModel,
    14,
    bought.map(({ id }) => ({ key: id, value: 1 })),
  );
}
on(ZhenyingModel, 13, tellGifts);
sells(
  gifts,
  () => Object.values(content.tables.lingzhuang_gift),
  ({ rechargeId }) => rechargeId,
  tellGifts,
);

/** What they awaken: a last stand, and the best finds of either work. */
const Gift = { STAND: 1, SPYING: 2, COPYING: 3 } as const;
/** The counter of last stands, and how long a hero rests between them. */
const [STANDS, GUARDIAN] = [266, 39];
const REST = 600_000;

const owns = (hero: Hero, gift: number): boolean =>
  gifts.had(hero, Object.values(content.tables.lingzhuang_gift)).some(({ id }) => id === gift);

const stoodAt = ofHero(() => ({ time: -Infinity }));
lastStand((hero) => {
  const { now } = hero.world.clock;
  if (!owns(hero, Gift.STAND) || now < stoodAt(hero).time + REST) return false;
  stoodAt(hero).time = now;
  count(hero, STANDS, GUARDIAN);
  hero.inform('临危一搏！');
  return true;
});

// ---- work: copying the book, and spying

type Work = (typeof content.tables.zhenyingbanzhuan)[number][number];

const SPIES_FROM = 3;
const DONE = 1;

/** How often a hero has done each work today, and when he can do it again. */
const works = ofDay(() => ({ copied: 0, spied: 0 }), { tell: (hero) => tellCounts(hero) });
const rests = ofHero(() => new Map<boolean, number>());

const isSpying = ({ id }: Work): boolean => id >= SPIES_FROM;

const tellCounts = (hero: Hero): void =>
  hero.send(ZhenyingModel, 12, { ctCount: works(hero).spied, bzCount: works(hero).copied });
on(ZhenyingModel, 11, tellCounts);
when('entered', tellCounts);

/** The items that a work may bring, with their weights. */
const findsOf = ({ probability }: Work): number[][] =>
  entries(probability, '|').map((entry) => numbers(entry));

/** The work that a hero may do now; otherwise he hears why not. */
function workOf(hero: Hero, cfgId: number): Work | undefined {
  const { copied, spied } = works(hero);
  const work = Object.values(content.tables.zhenyingbanzhuan)
    .flat()
    .find(({ id }) => id === cfgId);
  if (!work || !hero.guild?.camp) hero.warn('请先加入阵营！');
  else if ((isSpying(work) ? spied : copied) >= work.limit) hero.warn('今日完成次数已达上限');
  else if ((rests(hero).get(isSpying(work)) ?? 0) > hero.world.clock.now)
    hero.warn('正在冷却中，请等待冷却时间结束');
  else return work;
  return undefined;
}

/** A find takes the place of an earlier one, and the task to hand it in comes with it. */
function bring(hero: Hero, work: Work, itemId: number): void {
  for (const [other = 0] of findsOf(work)) hero.bag.take(other, hero.bag.count(other));
  hero.gain(itemId, 1);
  const task = entries(work.itemtaskid, '|').find((entry) => numberAt(entry, 0) === itemId);
  giveTask(hero, numberAt(task, 1));
  works(hero)[isSpying(work) ? 'spied' : 'copied']++;
  rests(hero).set(isSpying(work), hero.world.clock.now + work.lqcd * 1000);
  hero.tellChanges();
  hero.send(ZhenyingModel, 10, { cfgId: work.id, state: DONE });
  tellCounts(hero);
}

on(ZhenyingModel, 8, (hero, { cfgId }) => {
  const work = workOf(hero, cfgId);
  if (!work) return;
  const isFree = owns(hero, isSpying(work) ? Gift.SPYING : Gift.COPYING);
  const [drawn] = draw(hero.world, findsOf(work), ([, weight = 0]) => weight) ?? [];
  const itemId = isFree ? numberAt(work.best, 0, '|') : drawn;
  if (itemId) bring(hero, work, itemId);
});

on(ZhenyingModel, 9, (hero, { cfgId }) => {
  const work = workOf(hero, cfgId);
  const [best, price = ''] = work?.best.split('|') ?? [];
  if (!work || !best) return;
  if (hero.bag.count(Number(best)) > 0) return hero.warn('当前已是最高品质，无需替换');
  if (hero.pays(price)) bring(hero, work, Number(best));
});
