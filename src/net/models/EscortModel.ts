/*
 * Declares the messages for escorting a cart, from `cartId` in request 1 to the result in reply 3;
 * only request 7 is a journey.
 */
import { defineModel, f } from '../defineModel';
import { boolean, long, varInt } from '../fields';

/**
 * Reply 2 holds two sets of limit, count and cart id, the second marked by `cross`; take all three
 * from the same set.
 */
export const EscortModel = defineModel('EscortModel', 105, {
  requests: {
    1: [f('cartId', varInt)],
    // Raises the cart's grade.
    5: [f('type', varInt), f('cartId', varInt), f('count', varInt)],
    // Gives up; 7 goes to the cart.
    6: [f('type', varInt)],
    7: [f('type', varInt)],
    11: [f('choice', varInt)],
  },
  journeys: [7],
  replies: {
    2: {
      countLimit: varInt,
      count: varInt,
      insure: varInt,
      localCfgId: varInt,
      lid: long,
      endTime: varInt,
      auto: varInt,
      type: varInt,
      crossCountLimit: varInt,
      crossCount: varInt,
      crossCfgId: varInt,
    },
    3: { isSuccess: boolean, isDouble: boolean },
    10: { localRobCount: varInt, kfRobCount: varInt },
  },
});
