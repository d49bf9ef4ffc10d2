/*
 * Describes two replies about equipment: 2 lists the pieces, while 1 gives one index with its
 * piece, which may be absent.
 */
import { defineModel } from '../defineModel';
import { byte, list, long, optional, records, string, varInt } from '../fields';

/**
 * Replies 1 and 2 share this layout.
 */
const equip = {
  index: varInt,
  lid: long,
  itemId: varInt,
  time: varInt,
  bind: byte,
  extraType: list(byte),
  extraValue: list(varInt),
  fromBean: optional({ type: varInt, params: list(string) }),
};

/** The god-slayer equipment slots. */
export const KillgodModel = defineModel('KillgodModel', 187, {
  requests: {},
  replies: {
    1: { equipIndex: varInt, changeEquip: optional(equip) },
    2: records(equip),
  },
});
