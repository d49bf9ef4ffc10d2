import { id, int, items, list, record } from '../shapes';

/** The gems of a type that dragon gear takes, with the prices of fusing and splitting one. */
export const longhunronghe = list(
  record({ itemId: id('item'), type: int, level: int, costR: items, costC: items }),
);
