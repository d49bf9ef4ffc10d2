/*
 * Declares the crafting messages; most requests name what they act on by `configId`, and replies
 * 2, 4, 11 and 15 carry it as well.
 */
import { defineModel, f } from '../defineModel';
import { boolean, list, long, records, string, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/**
 * Replies 4 and 11 tell the outcome differently: 4 as a number in `succedCound`, 11 as a boolean
 * beside `count`.
 */
export const CompoundModel = defineModel('CompoundModel', 31, {
  requests: {
    3: [f('configId', varInt), f('count', varInt), f('sure', varInt)],
    9: [],
    10: [f('configId', varInt), f('uniqueIds', list(long))],
    12: [f('configId', varInt)],
    13: [f('configId', varInt)],
    14: [f('configId', varInt)],
    17: [],
    19: [f('forgeId', varInt), f('costOption', varInt)],
    20: [],
  },
  replies: {
    2: { configId: varInt },
    4: { configId: varInt, succedCound: varInt, itemId: varInt },
    11: { configId: varInt, itemId: varInt, count: varInt, success: boolean },
    15: { configId: varInt, blessProgress: varInt },
    16: list(string),
    21: records(keyValue),
  },
});
