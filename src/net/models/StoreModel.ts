/*
 * Declares the messages of model 16: requests that name a store row or a store class, and replies
 * built from two shared row shapes. Reply 3 brings a list of rows for one store class and reply 4
 * at most one row.
 */
import { defineModel, f } from '../defineModel';
import { list, long, optional, records, varInt } from '../fields';

/**
 * Used by replies 3 and 4 alike, so a field added or moved here changes both.
 */
const storeRow = {
  storeId: varInt,
  dayBuyNum: varInt,
  weekBuyNum: varInt,
  lifeBuyNum: varInt,
  serverDayBuyNum: varInt,
  serverLifeBuyNum: varInt,
  week2BuyNum: varInt,
  buyState: varInt,
  isDiscount: varInt,
  serverMonthNum: varInt,
};
/**
 * Reply 12 lists these, while reply 10 may come without one, which its reader has to handle.
 */
const bargain = { storeId: varInt, price: varInt };

/** Store pages, buying and bargain prices. */
export const StoreModel = defineModel('StoreModel', 16, {
  requests: {
    // `coupon` is the unique id of a discount coupon, or zero.
    1: [f('storeId', varInt), f('count', varInt), f('coupon', long)],
    2: [f('storeClassId', varInt)],
    5: [f('storeId', varInt)],
    7: [f('paid', varInt), f('storeClassId', varInt)],
    14: [],
    16: [f('value', varInt)],
    17: [f('value', varInt)],
    18: [],
  },
  replies: {
    3: { state: varInt, nextFreshTime: varInt, storeClassId: varInt, storeInfo: records(storeRow) },
    4: optional(storeRow),
    6: { storeId: varInt, maxCount: varInt, dayCount: varInt },
    8: list(varInt),
    10: optional(bargain),
    12: records(bargain),
    15: { storeIds: list(varInt), buyCount: varInt },
  },
});
