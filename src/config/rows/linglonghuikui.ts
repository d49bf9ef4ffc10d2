import { id, int, items, record, text } from '../shapes';

export const MilestoneSystem = { TOWER: 1, REALM: 2 } as const;

/** What is earned on the way up a tower or through the formation realm. */
export const linglonghuikui = record({
  id: int,
  /** One of `MilestoneSystem`. */
  systemType: int,
  /** 1 given, 2 a pack that can be bought. */
  type: int,
  /** The floor or level that it takes. */
  num: int,
  desc: text,
  reward: items,
  /** Packs cost 1 so many of a currency, 2 money. */
  payType: int,
  cost: text,
  recharge: id('recharge'),
  costShow: text,
});
