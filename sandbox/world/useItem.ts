import { ItemColumn } from '#config/rows/item';
import type { ItemCount } from '#logic/text/items';
import { entries, numbers } from '#logic/text/joined';
import { content } from '../content';
import { levelCost } from './balance';
import { Buff } from './buffKinds';
import { missing } from './conditions';
import { countUses, usesLeft } from './dailyUses';
import { happened } from './happenings';
import type { Hero } from './Hero';
import { type BagItem, type ItemRow, itemRow } from './items';
import { home } from './newHero';
import { learnSkill } from './learnSkill';
import { go } from './travel';

/** Of the way to the next level: what a pill of experience teaches at least. */
const PILL_SHARE = 0.02;
/** The health from which on potions heal their share of this instead of their points. */
const GROWN_BODY = 2000;
/** The level from which on purses hold more with each further one, by the percents of their row. */
const PURSES_GROW = 40;
/** How many cells round the place where stones lead are as good as it. */
const AT_HOME = 4;

/** How much more than its row says a box holds for a hero of this level. */
export const fullnessOf = (row: ItemRow | undefined, level: number): number =>
  1 + (Number(row?.[ItemColumn.useParam]) / 100 || 0) * Math.max(0, level - PURSES_GROW);

/** What using an item does. Gives how many were used up; those that were refused have told why. */
type Use = (hero: Hero, row: ItemRow, count: number, choice: number) => number;

const kinds: Record<number, Use> = {
  // Potions: health and inner power, as numbers or in percent.
  1(hero, row) {
    const [health = '', inner = ''] = row[ItemColumn.useParam].split('#');
    if (hero.isDead) return 0;
    const [heals, restores] = [amount(health, hero.maxHp), amount(inner, hero.maxInner)];
    const helps = (heals > 0 && hero.hp < hero.maxHp) || (restores > 0 && hero.inner < hero.maxInner);
    if (!helps) {
      const full = [heals > 0 ? '生命' : '', restores > 0 ? '内力' : ''].filter(Boolean).join('和');
      hero.warn(`${full}是满的，先留着`);
      return 0;
    }
    hero.heal(heals * (health.endsWith('%') ? 1 : Math.max(1, hero.maxHp / GROWN_BODY)));
    hero.tellHealth();
    hero.spendInner(-restores);
    return 1;
  },
  2(hero, row, count) {
    for (let i = 0; i < count; i++) openBox(hero, row[ItemColumn.id], fullnessOf(row, hero.level));
    return count;
  },
  3: (hero, row) => Number(learnSkill(hero, Number(row[ItemColumn.useParam]))),
  11(hero, row) {
    const { place } = hero;
    if (!place || place.row.random !== 1) return refuse(hero, row);
    const { columns, rows } = place.grid;
    const spots = Array.from({ length: 30 }, () => [
      hero.world.whole(0, columns - 1),
      hero.world.whole(0, rows - 1),
    ]);
    const spot = spots.find(([x = 0, y = 0]) => place.grid.nearestReachable([hero.x, hero.y], [x, y], 0));
    if (spot) hero.jump(spot[0]!, spot[1]!);
    return 1;
  },
  12: leadHome,
  17(hero, row, count) {
    const least = Number(row[ItemColumn.useParam]);
    for (let i = 0; i < count; i++) hero.learn(Math.max(least, levelCost(hero.level) * PILL_SHARE));
    return count;
  },
  18(hero) {
    hero.addBuff(Buff.PRIVILEGE);
    return 1;
  },
  222: choose,
  327: (hero, row, _, choice) => choose(hero, row, 1, choice, row[ItemColumn.openCost]),
  422: choose,
};

export function leadHome(hero: Hero, row: ItemRow): number {
  if (!hero.place?.row.homeXY) return refuse(hero, row);
  const { place, x, y } = home(hero.world);
  if (place === hero.place && Math.hypot(hero.x - x, hero.y - y) <= AT_HOME) {
    hero.warn('你已经在这儿了，先留着');
    return 0;
  }
  return Number(go(hero, place.id, x, y));
}

/** One of the things in a box, by its item id, as often as boxes are opened. */
function choose(hero: Hero, row: ItemRow, count: number, choice: number, price = ''): number {
  const gifts = entries(row[ItemColumn.useParam], ';').map((entry) => numbers(entry));
  const gift = gifts.find(([itemId]) => itemId === choice);
  if (!gift) {
    hero.warn('请选择想要的奖励');
    return 0;
  }
  if (!hero.pays(price)) return 0;
  hero.gain(choice, count * (gift[1] ?? 1));
  return count;
}

/** What a further kind of items does. */
export function onUse(kind: number, use: Use): void {
  kinds[kind] = use;
}

type Reason = (hero: Hero) => string | undefined;
const reasons = new Map<number, Reason>();
/** Says when an item would give a hero nothing that he hasn't got: he keeps it then, and hears why. */
export const wasted = (itemId: number, why: Reason): void => void reasons.set(itemId, why);

function refuse(hero: Hero, row: ItemRow): number {
  hero.warn(`此地不能使用${row[ItemColumn.name]}`);
  return 0;
}

const amount = (text: string, whole: number): number =>
  text.endsWith('%') ? (whole * Number.parseFloat(text)) / 100 : Number(text) || 0;

/** What a box holds, by the columns of `box`; without a hero all that it holds for anybody. */
const contents = (itemId: number, hero?: Hero): number[][] =>
  entries(content.tables.box[itemId]?.items, '#')
    .map((entry) => numbers(entry, '-'))
    .filter(([, , , career = 0, , , , , ...closing]) => {
      if (!hero) return true;
      const isClosed = closing.some((id) => id > 0 && missing(hero, `${id}`) === undefined);
      return !isClosed && (!career || career === hero.career);
    });

/** The same as items, by their first counts. */
export const boxItems = (boxId: number): ItemCount[] =>
  contents(boxId).map(([itemId = 0, count = 1]) => ({ itemId, count }));

/** Gives what a box holds, so many times. Two entries of one item are the least and the most of it. */
export function openBox(hero: Hero, boxId: number, times = 1): ItemCount[] {
  const counts = new Map<number, number[]>();
  for (const [itemId = 0, count = 1] of contents(boxId, hero)) {
    counts.set(itemId, [...(counts.get(itemId) ?? []), count]);
  }
  return [...counts].map(([itemId, found]) => {
    const count = Math.round(hero.world.between(Math.min(...found), Math.max(...found)) * times);
    hero.gain(itemId, count);
    return { itemId, count };
  });
}

export function useItem(hero: Hero, item: BagItem, wanted: number, choice: number): void {
  const row = itemRow(item.itemId);
  if (!row) return;
  const use = kinds[row[ItemColumn.useKind]];
  const career = row[ItemColumn.career];
  // Who will never read a book needn't hear of its level.
  const isTooLow = hero.level < row[ItemColumn.level] && (!career || career === hero.career);
  const refusal = isTooLow
    ? `需要${row[ItemColumn.level]}级`
    : (missing(hero, row[ItemColumn.condition]) ?? reasons.get(item.itemId)?.(hero));
  if (refusal) return hero.warn(refusal);
  if (!use) return hero.warn(`${row[ItemColumn.name]}现在派不上用场`);
  const left = usesLeft(hero, row);
  if (left <= 0) return hero.warn('今日次数已用完，明日再来！');
  const count = row[ItemColumn.single] ? 1 : Math.max(1, Math.min(wanted, left, hero.bag.count(item.itemId)));
  const used = use(hero, row, count, choice);
  if (used === 0) return;
  countUses(hero, row, used);
  // The stack that was tapped goes first, then others of its kind.
  const own = Math.min(used, item.count);
  hero.bag.takeFrom(item, own);
  if (used > own) hero.bag.take(item.itemId, used - own);
  happened('used', hero, item.itemId, used);
}
