import { int, record, text } from '../shapes';

/** What a beast soul does. */
export const fabaoattr = record({ id: int, name: text, attrShow: text });
