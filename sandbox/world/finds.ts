import { ItemColumn } from '#config/rows/item';
import type { Hero } from './Hero';
import { type BagItem, ItemKind, itemRow, newItem } from './items';
import type { Monster } from './Monster';

const BY_MONSTER = 1;

export const isGear = (itemId: number): boolean => itemRow(itemId)?.[ItemColumn.kind] === ItemKind.EQUIPMENT;

/** A piece of gear as a monster leaves it: it tells where it comes from. */
export function foundPiece(hero: Hero, { name, place }: Monster, itemId: number): BagItem {
  const params = [place!.row.name, name, hero.name, `${hero.world.seconds()}`];
  return { ...newItem(itemId, 1), fromBean: { type: BY_MONSTER, params } };
}
