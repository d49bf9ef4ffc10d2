import { record, text } from '../shapes';

/** A single setting of the game's rules. */
export const global = record({ value: text });
