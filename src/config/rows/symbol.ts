import { record, text } from '../shapes';

/** Characters that may be typed into the chat besides letters, digits and Chinese ones. */
export const symbol = record({ symbol: text });
