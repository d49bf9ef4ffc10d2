import { int, list, record, text } from '../shapes';

/** Groups of gifts of a channel. */
export const platformbonus = list(record({ group: int, name: text }));
