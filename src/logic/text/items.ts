import { entries, type Joined, numbers } from './joined';

export interface ItemCount {
  readonly itemId: number;
  readonly count: number;
}

/** The entries of an item list: item id and count joined by "#", entries joined by "&" unless told otherwise. */
export function itemCounts(text: Joined, separator = '&'): ItemCount[] {
  return entries(text, separator).map((entry) => {
    const [itemId = 0, count = 0] = numbers(entry);
    return { itemId, count };
  });
}

/** The first entry, or none. */
export function itemCount(text: Joined, separator = '&'): ItemCount | undefined {
  return itemCounts(text, separator)[0];
}

/** The counts added up by item: an item listed twice needs both. */
export function sumCounts(items: Iterable<ItemCount>): Map<number, number> {
  const sums = new Map<number, number>();
  for (const { itemId, count } of items) sums.set(itemId, (sums.get(itemId) ?? 0) + count);
  return sums;
}
