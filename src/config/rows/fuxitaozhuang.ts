import { dict, gains, int, list, record, text } from '../shapes';

/** The bonus of the Fuxi set by the level that its pieces reach: 1 for six pieces, 2 for ten. The first element is the row. */
export const fuxitaozhuang = dict(
  list(record({ id: int, level: int, nextId: int, num: int, attribute: gains, desc: text })),
);
