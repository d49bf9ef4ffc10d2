import { id, int, list, record, text } from '../shapes';

/** The holy gear of one grade. */
export const shengzhuang = list(record({ rank: int, rankName: text, itemId: id('item') }));
