import { id, int, record, text } from '../shapes';

/** Something that demon pets devour. */
export const mochongtunshicailiao = record({ itemId: id('item'), name: text, exp: int });
