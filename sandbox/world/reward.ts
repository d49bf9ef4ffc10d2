import { ItemColumn } from '#config/rows/item';
import { entries, numbers } from '#logic/text/joined';
import { content } from '../content';
import { DropChance } from './balance';
import { Drop } from './Drop';
import { happened } from './happenings';
import type { Hero } from './Hero';
import { ItemKind, itemRow } from './items';
import type { Monster } from './Monster';

const COINS = 1;
const QUEST_ITEM = '任务物品';
/** Heroes learn nothing from monsters so far below them. */
const BENEATH = 12;

/** What a hero gets for a monster: experience at once, the rest lies around the corpse. */
export function reward(hero: Hero, monster: Monster): void {
  const { row, place, x, y } = monster;
  const gap = Math.max(0, hero.level - monster.level);
  const share = Math.max(0, 1 - gap / BENEATH);
  hero.learn(Math.ceil(row.exp * share * (1 + hero.buffed('teaches'))));
  for (const [itemId, count] of loot(hero, monster)) {
    if (monster.isPlant) {
      hero.gain(itemId, count);
      continue;
    }
    const [column, line] = place!.grid.nearestReachable([x, y], spread(hero, monster), 2) ?? [x, y];
    place!.add(new Drop(itemId, count, hero, monster), column, line);
  }
  happened('killed', hero, monster);
}

const spread = ({ world }: Hero, { x, y }: Monster): [number, number] => [
  x + world.whole(-2, 2),
  y + world.whole(-2, 2),
];

type Loot = [itemId: number, count: number][];

/** Bosses leave all that their box holds, but of its gear only a piece that suits the hero. */
function loot(hero: Hero, { row, isBoss, level }: Monster): Loot {
  const { world } = hero;
  const box = entries(content.tables.box[row.bossDrop]?.items, '#').map((entry) => numbers(entry, '-'));
  const gear = box.filter(([id = 0]) => itemRow(id)?.[ItemColumn.kind] === ItemKind.EQUIPMENT);
  const found: Loot = [];
  for (const [itemId = 0, count = 1] of box) {
    const item = itemRow(itemId);
    if (!item || item[ItemColumn.kind] === ItemKind.EQUIPMENT) continue;
    if (itemId === COINS) {
      if (isBoss || world.chance(DropChance.COINS))
        found.push([itemId, Math.ceil(count * world.between(0.7, 1.4))]);
    } else if (isBoss || item[ItemColumn.typeText] === QUEST_ITEM || world.chance(DropChance.USEFUL)) {
      found.push([itemId, count]);
    }
  }
  const suiting = gear.find(([id = 0]) => suits(id, hero));
  if (isBoss && suiting) found.push([suiting[0]!, 1]);
  else if (world.chance(DropChance.GEAR)) {
    const common = commonGear(level).filter((id) => suits(id, hero));
    if (common.length > 0) found.push([world.pick(common), 1]);
  }
  return found;
}

const suits = (itemId: number, hero: Hero): boolean => {
  const career = itemRow(itemId)?.[ItemColumn.career];
  return !career || career === hero.career;
};

/** Plain pieces of the level range in which a monster lives; a rare one is of the next. */
function commonGear(level: number): number[] {
  const highest = Math.max(1, Math.floor(level / 10) * 10);
  return Object.values(content.tables.item).flatMap((item) => {
    const isGear = item[ItemColumn.kind] === ItemKind.EQUIPMENT && item[ItemColumn.slot] <= 10;
    return isGear && item[ItemColumn.grade] === highest ? item[ItemColumn.id] : [];
  });
}
