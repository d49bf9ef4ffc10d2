import { int, record, text } from '../shapes';

/** What a magic weapon does, in words. */
export const fabaoattr = record({ id: int, attrShow: text });
