import { int, record, text } from '../shapes';

/** What the main arts give together from a level on. */
export const xinfa2Suit = record({ id: int, level: int, nextId: int, desc: text, attribute: text });
