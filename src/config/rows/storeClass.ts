import { record, text } from '../shapes';

/** The shops. */
export const storeClass = record({ name: text });
