import { ItemColumn } from '#config/rows/item';
import { plainestFirst } from '#logic/items/traits';
import { type ItemCount, itemCounts, sumCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { setting } from '../../content';
import type { Hero } from '../../world/Hero';
import { ItemKind, itemRow } from '../../world/items';
import { isInsured } from './insurance';
import { type Piece, useUp } from './pieces';

/** Rows of `global`: the item that makes crafting cheaper while it is worn, and the currencies that it saves. */
const Discount = { ITEM: 35602, ON: 35603 } as const;

/** So many times a list of materials. */
export const times = (list: string, count: number): ItemCount[] =>
  itemCounts(list).map((item) => ({ itemId: item.itemId, count: item.count * count }));

/** What recipes take of a hero who wears the item that saves money. */
export function saved(hero: Hero, materials: readonly ItemCount[]): ItemCount[] {
  const [saver = 0, rate = 0] = numbers(setting(Discount.ITEM));
  const saves = [...hero.worn.values()].some((item) => item.itemId === saver);
  const on = saves ? numbers(setting(Discount.ON)) : [];
  return materials.map(({ itemId, count }) => ({
    itemId,
    count: on.includes(itemId) ? Math.ceil((count * (10_000 - rate)) / 10_000) : count,
  }));
}

/** The pieces of a kind of gear: plain ones before others, those in the bag first. Insured ones stay. */
function piecesOf(hero: Hero, itemId: number, withWorn: boolean): Piece[] {
  const inBag = [...hero.bag.items.values()].map((item): Piece => ({ item }));
  const worn = withWorn ? [...hero.worn].map(([slot, item]): Piece => ({ item, slot })) : [];
  return [...inBag, ...worn]
    .filter(({ item }) => item.itemId === itemId && !isInsured(hero, item.lid))
    .sort((a, b) => plainestFirst(a.item, b.item));
}

/** How many of a thing may be used up. */
export const usable = (hero: Hero, itemId: number, withWorn = false): number =>
  isGear(itemId) ? piecesOf(hero, itemId, withWorn).length : hero.bag.count(itemId);

const isGear = (itemId: number): boolean => itemRow(itemId)?.[ItemColumn.kind] === ItemKind.EQUIPMENT;

/** Whether he has the materials; else he is told. */
export function holdsMaterials(hero: Hero, materials: readonly ItemCount[], withWorn = false): boolean {
  const isHeld = [...sumCounts(materials)].every(
    ([itemId, count]) => usable(hero, itemId, withWorn) >= count,
  );
  if (!isHeld) hero.warn('材料不足');
  return isHeld;
}

/** Uses materials up, all or nothing. */
export function takeMaterials(hero: Hero, materials: readonly ItemCount[], withWorn = false): boolean {
  if (!holdsMaterials(hero, materials, withWorn)) return false;
  for (const [itemId, count] of sumCounts(materials)) {
    if (!isGear(itemId)) hero.bag.take(itemId, count);
    else for (const piece of piecesOf(hero, itemId, withWorn).slice(0, count)) useUp(hero, piece);
  }
  return true;
}
