import { conditions, each, id, ids, int, record, text } from '../shapes';

/** An instance: a map of its own for a player or a team. */
export const duplicate = record({
  id: int,
  name: text,
  mapId: id('map'),
  /** The kind of instance. */
  duplicateType: int,
  /** Seconds. */
  totalTime: int,
  /** A kind of limit and the entries a day. */
  limitTimes: text,
  /** The counter of its entries. */
  groupId: int,
  condition: conditions,
  tips: text,
  depiction: text,
  deliver: id('deliver'),
  showRewards: text,
  mWaveid: ids('monsterWave'),
  needitems: each('item'),
});
