import { gains, id, int, record } from '../shapes';

/** What the levels of all fates give together. */
export const fatenum = record({ id: int, lv: int, nextId: id('fatenum'), attribute: gains });
