/*
 * Declares two replies under 47 and no requests, both built on one equipment shape: 8 nests lists
 * of it, 9 pairs an optional one with its index.
 */
import { defineModel } from '../defineModel';
import { byte, list, long, optional, records, string, varInt } from '../fields';

const source = { type: varInt, params: list(string) };
const washedLine = { type: varInt, cfgId: varInt };
/**
 * Old and new washed lines are separate lists of the same layout, so both can be present in one
 * piece.
 */
const equip = {
  index: varInt,
  lid: long,
  itemId: varInt,
  time: varInt,
  bind: byte,
  extraType: list(varInt),
  extraValue: list(varInt),
  fromBean: optional(source),
  oldLingGenXiLianBean: records(washedLine),
  newLingGenXiLianBean: records(washedLine),
};

/** Divine-cast equipment; the client only knows its messages. */
export const ShenzhuModel = defineModel('ShenzhuModel', 47, {
  requests: {},
  replies: {
    8: records({ equips: records(equip) }),
    9: records({ equipIndex: varInt, changeEquip: optional(equip) }),
  },
});
