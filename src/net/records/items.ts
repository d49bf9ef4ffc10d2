import { list, long, records, optional, string, varInt } from '../fields';
import { keyValue } from './pairs';

/** One owned item: what the bag, a worn slot, a trade and an auction all say of it. `lid` is its unique id. */
const item = {
  itemId: varInt,
  lid: long,
  time: varInt,
  bind: varInt,
  // Typed extra values: 3 bad mark, 5 demon soul, 6 divine-weapon box, 7 divine-weapon percentage.
  extraType: list(varInt),
  extraValue: list(varInt),
  fromBean: optional({ type: varInt, params: list(string) }),
  jiPinBean: optional({ power: varInt, attributeType: list(varInt), attributeValue: list(long) }),
  itemStarBean: optional({ lid: long, level: varInt, lockStar: varInt }),
  healStoneBean: optional({ current: varInt, max: varInt }),
  jingLianLevel: varInt,
  refineSoulLevel: varInt,
  ziZhiBean: optional({ ziZhiCfgId: varInt, aptitudeValue: varInt }),
  gemId: varInt,
  tiTanGemId: varInt,
  hunDunGemId: varInt,
  magicWeaponAttributeRate: varInt,
  magicWeaponBuffId: varInt,
  identifyBean: records({ index: varInt, attributeType: varInt, attributeValue: long }),
  fengyin: varInt,
  longHunMix: records(keyValue),
};

export const bagItem = { ...item, count: varInt, gridIndex: varInt, business: varInt };

/** A worn piece: `index` is its slot. */
export const wornItem = {
  ...item,
  index: varInt,
  improveLevel: varInt,
  soulUp: varInt,
  qiLinBiExp: varInt,
  refinementLevel: varInt,
  refinementRate: varInt,
  strangeFireId: varInt,
  mingWenListBean: records(keyValue),
  otherData: records(keyValue),
};

export const coin = { itemId: varInt, count: long };

/** Soul stones, gems, codex cards, pet equipment and inscriptions: `configId` is the item id. */
export const specialItem = {
  uniqueId: long,
  configId: varInt,
  count: varInt,
  level: varInt,
  data: records(keyValue),
};

export const talent = { uniqueId: long, itemId: varInt, count: varInt, level: varInt, index: varInt };
