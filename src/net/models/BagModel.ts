import { defineModel, f } from '../defineModel';
import {
  boolean,
  list,
  long,
  nothing,
  optional,
  optionalInt,
  optionalLong,
  records,
  varInt,
} from '../fields';
import { bagItem, coin, specialItem, talent } from '../records/items';
import { itemCount, keyValue } from '../records/pairs';

const grids = { emptyGridCount: varInt, maxGridCount: varInt };
const storagePage = { page: varInt, ...grids };

/** The lists that the whole bag and a change of it have in common. */
const contents = {
  emptyFastGridCount: varInt,
  coinList: records(coin),
  rockList: records(specialItem),
  baoShiList: records(specialItem),
  shouJueList: records(talent),
  tuLuBean: records(specialItem),
  shengZhuangEquipList: records({ itemId: varInt, lid: long, count: varInt }),
  // `typeID`: 10 pet equipment, 11 inscriptions.
  otherbagList: records({ typeID: varInt, itemsList: records(specialItem) }),
  itemList: records(bagItem),
};

const toStorage = [
  f('itemId', varInt),
  f('lid', long),
  f('gridIndex', varInt),
  f('count', varInt),
  f('page', varInt),
] as const;

export const BagModel = defineModel('BagModel', 10, {
  requests: {
    4: [
      f('count', varInt),
      f('itemId', varInt),
      f('lid', optionalLong),
      f('clientParam', optionalInt),
      f('storagePage', optionalInt),
    ],
    // Recycles items.
    7: [f('lids', list(long))],
    21: [f('page', varInt)],
    // Into the storage and out of it.
    24: toStorage,
    25: toStorage,
    26: [f('page', varInt)],
    28: [f('page', varInt)],
    // Offers an item in the running trade.
    29: [f('lid', long), f('itemId', varInt), f('count', varInt)],
    33: [f('lid', long), f('gridIndex', varInt)],
    34: [],
    // An item id, 0 for a whole category, or -1 for automatic recycling itself.
    36: [f('id', varInt), f('type', varInt), f('state', boolean)],
    46: [],
    48: [f('recycleCfgId', varInt)],
    49: [],
    52: [],
    54: [f('amount', varInt)],
    56: [f('recycleCfgIds', list(varInt))],
    58: [f('amount', varInt)],
    // Smelts equipment.
    63: [f('lids', list(long))],
  },
  replies: {
    2: { ...contents, maxGridCount: varInt, addGridCount: varInt, neiDanList: records(specialItem) },
    3: { ...contents, action: varInt, removedIdList: list(long) },
    // The item whose use was refused.
    5: varInt,
    8: { addGridCount: varInt, ...grids },
    12: records({ globalId: varInt, useNum: varInt }),
    // What a box has given.
    15: { itemId: varInt, rewards: records(itemCount) },
    // The item that waits for a choice.
    18: varInt,
    22: records({ ...storagePage, itemList: records(bagItem) }),
    // `operate`: 1 put in, 2 taken out.
    23: { operate: varInt, item: optional(bagItem), page: varInt },
    27: storagePage,
    // What a player offers in the running trade.
    30: { uid: long, coinList: records(coin), itemList: records(bagItem) },
    // The item that the player lacks.
    31: varInt,
    37: { recycleInfo: records({ id: varInt, type: varInt, state: boolean }), autoRecycle: boolean },
    // How often the exchange was used.
    40: varInt,
    // A random box: what it holds and which place, from 1, is won.
    41: { beans: records(itemCount), index: varInt, cfgId: varInt, announceId: varInt },
    // Kills that items have counted, by item id.
    42: records(keyValue),
    // The healing stone is used up.
    45: nothing,
    47: { itemId: varInt, expiredTime: varInt },
    53: { recharge: varInt, yuanBao: varInt },
    55: { decVal: varInt },
    60: { pos: varInt, equipItem: optional(specialItem) },
  },
});
