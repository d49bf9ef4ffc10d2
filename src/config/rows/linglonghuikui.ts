import { id, int, items, record, text } from '../shapes';

/** What is earned on the way up a tower or through the formation realm. */
export const linglonghuikui = record({
  id: int,
  /** 1 the tower, 2 the realm. */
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
