import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { type RecordOf, record } from '#net/fields';
import { bagItem, wornItem } from '#net/records/items';
import { content } from '../content';
import { blank } from '../server/blank';
import { nextId } from './ids';

export type BagItem = RecordOf<typeof bagItem>;
export type WornItem = RecordOf<typeof wornItem>;
export type ItemRow = RowOf<'item'>;

export const ItemKind = { CURRENCY: 1, EQUIPMENT: 2, ORDINARY: 3, PET_GEAR: 10 } as const;

export const itemRow = (itemId: number): ItemRow | undefined => content.tables.item[itemId];
export const stackOf = (itemId: number): number => Math.max(1, itemRow(itemId)?.[ItemColumn.stack] ?? 1);

const bagRecord = record(bagItem);
const wornRecord = record(wornItem);

/** A new item, without anything set into it. */
export const newItem = (itemId: number, count: number, gridIndex = 0): BagItem => ({
  ...blank(bagRecord),
  lid: nextId(),
  itemId,
  count,
  gridIndex,
  business: Number(!!itemRow(itemId)?.[ItemColumn.auction]),
});

/** Fills up stacks that lie apart. Gives those that are used up by it. */
export function joinStacks(items: readonly BagItem[]): BagItem[] {
  const open = new Map<string, BagItem>();
  return items.filter((item) => {
    const stack = stackOf(item.itemId);
    const key = `${item.itemId}|${item.bind}|${item.time}`;
    const first = open.get(key);
    const moved = first ? Math.min(item.count, stack - first.count) : 0;
    if (first) first.count += moved;
    item.count -= moved;
    if (item.count > 0 && item.count < stack) open.set(key, item);
    return item.count === 0;
  });
}

/** The spirit of a fire in a piece: only worn gear tells of it. */
export const spirits = new WeakMap<BagItem, number>();

/** The same piece as it is worn in a slot. */
export const worn = (item: BagItem, index: number): WornItem => ({
  ...blank(wornRecord),
  ...item,
  index,
  strangeFireId: spirits.get(item) ?? 0,
});
