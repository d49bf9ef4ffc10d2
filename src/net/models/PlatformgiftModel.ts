/*
 * Declares the gift messages under 139; replies range from a bare number to lists nested in lists.
 */
import { defineModel, f } from '../defineModel';
import { list, nothing, records, varInt } from '../fields';
import { membership } from '../records/people';

/**
 * Two levels deep: a group number, then the gifts of that group with their status. Replies 1 and
 * 10 share it.
 */
const gifts = records({
  group: varInt,
  gifts: records({ giftId: varInt, status: varInt }),
});

export const PlatformgiftModel = defineModel('PlatformgiftModel', 139, {
  requests: {
    11: [f('giftId', varInt)],
    16: [f('value', varInt)],
    18: [f('value', varInt)],
  },
  replies: {
    1: gifts,
    3: nothing,
    4: membership,
    6: records({ configId: varInt, getTime: varInt }),
    8: varInt,
    9: { level: varInt, extra: varInt, normalLevel: varInt },
    10: gifts,
    14: varInt,
    17: { loginDay: varInt, gotGifts: list(varInt) },
  },
});
