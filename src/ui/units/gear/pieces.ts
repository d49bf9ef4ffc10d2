import { ItemColumn } from '#config/rows/item';
import { cloneItem, type ItemLike } from '#logic/gear/equipment';
import type { GridData } from '#logic/items/GridData';
import { present } from '#logic/lists';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';

/** Where a piece is, as requests name it. */
export const Source = { WORN: 0, BAG: 1 } as const;
export type Source = (typeof Source)[keyof typeof Source];

/** A piece of gear that the hero has. */
export interface Piece {
  /** A copy for cells. */
  item: GridData;
  itemId: number;
  lid: Long;
  source: Source;
  /** The slot of a worn piece. */
  index: number;
}

const pieceOf = (item: ItemLike, source: Source): Piece[] =>
  item.lid
    ? [{ item: cloneItem(item), itemId: item.itemId, lid: item.lid, source, index: item.index ?? 0 }]
    : [];

/** What the hero wears, by its slot, or has in his bag. */
export function piecesAt(source: Source): Piece[] {
  const items = source === Source.WORN ? present(Object.values(gd.worn.equipInfo)) : gd.bag.equipList;
  return items.flatMap((item) => pieceOf(item, source));
}

/** Anything in the bag that crafting takes for a kind: plain items, then gear. */
export const craftItems = (kind: number): GridData[] =>
  [...gd.bag.itemList, ...gd.bag.equipList].filter(({ itemId }) => craftKind(itemId) === kind).map(cloneItem);

/** Something of a kind that can be got, for who holds none that fits. */
export const wantedOf = (kind: number, fits: (itemId: number) => boolean = () => true): number | undefined =>
  Object.values(cm.item)
    .filter((row) => row[ItemColumn.craftKind] === kind)
    .map((row) => row[ItemColumn.id])
    .find((itemId) => fits(itemId) && gd.using.hasSource(itemId));

export const craftKind = (itemId: number): number => cm.item[itemId]?.[ItemColumn.craftKind] || 0;
export const rankOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.rank] || 0;
