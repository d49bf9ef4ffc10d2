import { int, items, list, record } from '../shapes';

/** What a number of such packs gives, by pack. */
export const baojihaoli_count = list(record({ id: int, count: int, reward: items }));
