/*
 * Declares two replies about equipment slots and no requests. Reply 1 brings a list of equipment,
 * reply 2 a list of changes by `equipIndex`, and both carry `fightPower`. In a change
 * `changeEquip` is optional, so a slot can be named without any equipment.
 */
import { defineModel } from '../defineModel';
import { byte, list, long, optional, records, string, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/**
 * Replies 1 and 2 share this shape. Its `optional` parts may be missing, so check each before
 * reading into it. `jiPinBean` keeps attribute types and values in two lists, while `identifyBean`
 * has one record per attribute.
 */
const equip = {
  index: varInt,
  lid: long,
  itemId: varInt,
  time: varInt,
  bind: byte,
  improveLevel: varInt,
  extraType: list(varInt),
  extraVlaue: list(varInt),
  soulUp: varInt,
  jiPinBean: optional({ power: varInt, attributeType: list(varInt), attributeValue: list(long) }),
  fromBean: optional({ type: varInt, params: list(string) }),
  itemStarBean: optional({ lid: long, level: varInt, lockStar: varInt }),
  healStoneBean: optional({ current: varInt, max: varInt }),
  jingLianLevel: varInt,
  refineSoulLevel: varInt,
  qiLinBiExp: varInt,
  ziZhiBean: optional({ ziZhiCfgId: varInt, aptitudeValue: varInt }),
  gemId: varInt,
  tiTanGemId: varInt,
  magicWeaponAttributeRate: varInt,
  magicWeaponBuffId: varInt,
  identifyBean: records({ index: varInt, attributeType: varInt, attributeValue: long }),
  fengyin: varInt,
  longHunMix: records(keyValue),
  refinementLevel: varInt,
  refinementRate: varInt,
  hunDunGemId: varInt,
};

/** The immortal-slayer equipment slots. */
export const ZhuxianequipModel = defineModel('ZhuxianequipModel', 111, {
  requests: {},
  replies: {
    1: { equipList: records(equip), fightPower: varInt },
    2: { equipChange: records({ equipIndex: varInt, changeEquip: optional(equip) }), fightPower: varInt },
  },
});
