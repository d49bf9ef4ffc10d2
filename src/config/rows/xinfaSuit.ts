import { gains, int, record, text } from '../shapes';

/** What all stones together give from a level on. */
export const xinfaSuit = record({ id: int, xinfaLevel: int, text, attribute: gains });
