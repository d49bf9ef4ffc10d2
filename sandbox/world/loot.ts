import { ItemColumn } from '#config/rows/item';
import { entries, numbers } from '#logic/text/joined';
import { content } from '../content';
import { Attribute, DropChance } from './balance';
import { isGear } from './finds';
import { bestGearFor, suits } from './gear';
import type { Hero } from './Hero';
import { ItemKind, itemRow } from './items';
import type { Monster } from './Monster';

const COINS = 1;
const QUEST_ITEM = '任务物品';

export type Loot = [itemId: number, count: number][];

const isForTask = (itemId: number): boolean => itemRow(itemId)?.[ItemColumn.typeText] === QUEST_ITEM;

/** Gives true, or words that say why. */
type Rule = (hero: Hero, monster: Monster) => boolean | string;
const rules: Rule[] = [];
/** Says when a boss leaves a hero nothing but what he needs for his tasks. */
export const holdsBack = (rule: Rule): void => void rules.push(rule);

type More = (hero: Hero, monster: Monster) => Loot;
const extras: More[] = [];
/** Says what a monster leaves besides. */
export const leavesMore = (rule: More): void => void extras.push(rule);

const whyHeldBack = (hero: Hero, monster: Monster): boolean | string =>
  rules.map((rule) => rule(hero, monster)).find(Boolean) ?? false;

/** Whether a boss leaves somebody more than what he needs for his tasks. */
export const isWorth = (hero: Hero, monster: Monster): boolean => !whyHeldBack(hero, monster);

/** Bosses leave all that their box holds, but of its gear only a piece that suits the hero. */
export function loot(hero: Hero, monster: Monster): Loot {
  const found = [...findsOf(hero, monster), ...extras.flatMap((more) => more(hero, monster))];
  const why = monster.isBoss && whyHeldBack(hero, monster);
  if (!why) return found;
  hero.inform(`${why === true ? '今日奖励次数已用完' : why}，${monster.name}没给你留东西`);
  return found.filter(([itemId]) => isForTask(itemId));
}

/** One more thing of a boss's box, for whoever searches the corpse. */
export function remainsOf(hero: Hero, monster: Monster): Loot {
  const things = boxOf(monster).filter(([id = 0]) => !isGear(id) && !isForTask(id));
  if (things.length === 0 || whyHeldBack(hero, monster)) return [];
  const [itemId = 0, count = 1] = hero.world.pick(things);
  return [[itemId, count]];
}

/** What is a monster's own, as ids and counts. */
export const boxOf = ({ row }: Monster): number[][] =>
  entries(content.tables.box[row.bossDrop]?.items, '#').map((entry) => numbers(entry, '-'));

/** What it leaves each time. */
export function findsOf(hero: Hero, monster: Monster): Loot {
  const { isBoss, level } = monster;
  const { world } = hero;
  const box = boxOf(monster);
  // Shadows, carts and ore have nothing on them.
  if (box.length === 0) return [];
  const gear = box.filter(([id = 0]) => isGear(id));
  const found: Loot = [];
  const lucky = 1 + (hero.attributes[Attribute.LOOT] ?? 0) / 10_000;
  for (const [itemId = 0, count = 1] of box) {
    const item = itemRow(itemId);
    if (!item || item[ItemColumn.kind] === ItemKind.EQUIPMENT) continue;
    if (itemId === COINS) {
      if (isBoss || world.chance(DropChance.COINS))
        found.push([itemId, Math.ceil(count * world.between(0.7, 1.4))]);
    } else if (isBoss || isForTask(itemId) || world.chance(DropChance.USEFUL * lucky)) {
      found.push([itemId, count]);
    }
  }
  const suiting = gear.find(([id = 0]) => suits(itemRow(id)!, hero));
  if (isBoss && suiting) found.push([suiting[0]!, 1]);
  else if (world.chance(DropChance.GEAR * lucky)) {
    // Plain pieces of the level range in which the monster lives.
    const pieces = bestGearFor({ level, career: hero.career });
    if (pieces.length > 0) found.push([world.pick(pieces)[ItemColumn.id], 1]);
  }
  return found;
}
