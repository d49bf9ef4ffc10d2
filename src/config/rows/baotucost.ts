import { dict, items, record } from '../shapes';

/** What each chest of a treasure book costs, from 1. */
export const baotucost = dict(record({ cost: items }));
