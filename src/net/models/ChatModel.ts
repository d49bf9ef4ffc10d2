/*
 * Declares the chat messages: lines sent and received, the search for private partners, and the
 * view of another player. That view, reply 7, is built from the reply shapes of five other models,
 * so a change to one of those replies changes it too. These shapes are read while the module
 * loads, so none of the five may import this one back: its `replies` would be read before it
 * exists.
 */
import { defineModel, f } from '../defineModel';
import { boolean, list, long, optional, records, string, varInt } from '../fields';
import { wornItem } from '../records/items';
import { keyValue } from '../records/pairs';
import { membership } from '../records/people';
import { HallowsModel } from './HallowsModel';
import { MagicweaponModel } from './MagicweaponModel';
import { MingwenModel } from './MingwenModel';
import { XinfaModel } from './XinfaModel';
import { ZhulingModel } from './ZhulingModel';

/**
 * Both ends of a line, each by id and name. `line` holds it as optional, so readers must cope with
 * a line that has none.
 */
const people = { sendUid: long, sendName: string, receivedUid: long, receivedName: string };
/**
 * Shared by reply 4, which spreads it and adds its own fields, and reply 10, which carries a list
 * of it; a field added here lands in both.
 */
const line = {
  type: varInt,
  content: string,
  otherMsgBean: optional(people),
  itemInfoBeans: records({ ...wornItem, count: varInt }),
};
/**
 * One shape for replies 16 and 18: a single partner, or a list of them.
 */
const partner = { uid: long, name: string, sex: varInt, career: varInt, level: varInt, online: boolean };

/** All that the view of another player shows. */
const snapshot = {
  uid: long,
  name: string,
  sex: varInt,
  career: varInt,
  level: varInt,
  rein: varInt,
  unionName: string,
  equipItemBeanList: records({ ...wornItem, subtype: varInt }),
  lbList: records(wornItem),
  killGodList: records(wornItem),
  hallowsList: HallowsModel.replies[2],
  fashionCloth: varInt,
  fashionWeapon: varInt,
  douLiFashionId: varInt,
  fashionNbValueMaxId: varInt,
  zhenfa: varInt,
  zhenFaLV: varInt,
  moChongBeanList: records({ type: varInt, cfgId: varInt }),
  zuoQi: varInt,
  strengthList: list(varInt),
  qiangHuaBean: records({ index: varInt, level: varInt }),
  refinementInfoList: records({ subType: varInt, level: varInt }),
  ZhuLinglevel: ZhulingModel.replies[2],
  weaponList: MagicweaponModel.replies[5].weaponList,
  ...XinfaModel.replies[3],
  mingWenBean: MingwenModel.replies[2],
  yiHuoBeanList: records(keyValue),
  qiLingBeanList: records(keyValue),
  jueXing: records(keyValue),
};

/**
 * Request 3 names its items by two lists, `itemLids` and `equipIndexes`, while received lines
 * carry whole item records in `itemInfoBeans`.
 */
export const ChatModel = defineModel('ChatModel', 6, {
  requests: {
    3: [
      f('targetId', long),
      f('channel', varInt),
      f('text', string),
      f('itemLids', list(long)),
      f('equipIndexes', list(varInt)),
    ],
    // Asks for the snapshot of another player.
    6: [f('uid', long)],
    // Posts the own position.
    11: [f('announceId', varInt), f('channel', varInt), f('targetId', long)],
    14: [f('announceId', varInt), f('itemId', varInt), f('boxItemId', varInt)],
    // Looks for a private-chat partner by name; 17 asks for the earlier ones.
    15: [f('name', string)],
    17: [],
  },
  replies: {
    4: { ...line, bean: optional(membership), extraBean: optional(membership), diceNum: varInt },
    7: snapshot,
    // An announcement: its id, then what its text names.
    8: list(string),
    10: { pulledMsgs: records(line) },
    // The text of lines to be removed; 19 removes those of a sender.
    13: string,
    16: partner,
    18: records(partner),
    19: { senderUid: long },
  },
});
