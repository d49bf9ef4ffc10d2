import { defineModel, f } from '../defineModel';
import { boolean, list, long, optional, records, varInt } from '../fields';
import { bagItem } from '../records/items';

/** A listed item; stamps are server seconds. */
const product = {
  productId: long,
  itemBean: optional(bagItem),
  joinType: varInt,
  buyCostItemId: varInt,
  curBiddingPrice: varInt,
  banPrice: varInt,
  bidderList: list(long),
  maxBidder: long,
  putOnSecStamp: varInt,
  dealSecStamp: varInt,
};

export const AuctionList = { WORLD: 1, GUILD: 2, PRECIOUS: 3, OWN: 4, BIDS: 5, RECORDS: 6 } as const;
/** Who can bid. What the house itself sells goes to the precious list. */
export const AuctionKind = { GUILD: 1, ALL: 2, HOUSE: 6 } as const;

/** The auction house. */
export const BourseModel = defineModel('BourseModel', 131, {
  requests: {
    1: [f('type', varInt), f('category', varInt), f('subType', varInt)],
    12: [f('productId', long), f('price', varInt)],
    // Buys outright.
    13: [f('productId', long), f('count', varInt)],
    // Lists an item; 16 takes a listing back.
    14: [
      f('lid', long),
      f('count', varInt),
      f('joinType', varInt),
      f('costItemId', varInt),
      f('price', varInt),
      f('banPrice', varInt),
    ],
    16: [f('productId', long)],
    25: [],
    // The black market: a page of its goods, from 1; buys one.
    27: [f('page', varInt)],
    29: [f('goodsId', varInt)],
  },
  replies: {
    2: { type: varInt, productList: records(product) },
    // A listing that has changed; `type` 1: it is gone.
    3: { type: varInt, productInfo: optional(product) },
    8: { dealRecordList: records(product), myDealRecordIdList: list(long) },
    // The own new listing.
    15: product,
    // Money that comes back after a higher bid.
    19: { itemId: varInt, count: varInt },
    // The guild auction: 1 has something new, 2 has not.
    20: varInt,
    23: varInt,
    26: boolean,
    28: {
      page: varInt,
      goods: records({
        id: varInt,
        itemId: varInt,
        count: varInt,
        costItemId: varInt,
        price: varInt,
        sold: boolean,
      }),
    },
  },
});
