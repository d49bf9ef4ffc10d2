import { varInt } from '../fields';

/** An id with a number: levels by type, counts by id and the like. */
export const keyValue = { key: varInt, value: varInt };

/** Items of one kind and how many. */
export const itemCount = { itemId: varInt, count: varInt };
