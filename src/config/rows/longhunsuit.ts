import { gains, int, record, text } from '../shapes';

/** What the gems of all dragon gear give together. */
export const longhunsuit = record({ id: int, level: int, allLevel: int, text, attribute: gains });
