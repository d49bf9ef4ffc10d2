import { int, items, record } from '../shapes';

/** What a practice room asks and gives. Its key is that of the instance. */
export const newlgf = record({ id: int, num: int, item: items });
