import { varInt } from '../fields';

/** An id with a number: levels by type, counts by id and the like. */
export const keyValue = { key: varInt, value: varInt };

/** How far the piece in an equipment slot was raised. */
export const levelOfSlot = { index: varInt, level: varInt };

/** Items of one kind and how many. */
export const itemCount = { itemId: varInt, count: varInt };
