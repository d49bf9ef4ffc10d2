import { conditions, id, int, record, text } from '../shapes';

/** A boss of the primordial world. */
export const honghuangconfig = record({
  id: int,
  /** 1 and 2 field bosses, 3 those of the generals' hall, 4 those of the realm of beasts. */
  type: int,
  showCondition: conditions,
  mapCfgId: int,
  /** Its monster, and what that becomes when it awakes. */
  boss: id('monster'),
  awakeBoss: id('monster'),
  bossName: text,
  /** A cell, "x#y"; for the picture of a hall "x#y#percent". */
  xy: text,
  xys: text,
  list: int,
  cost: text,
  sub: int,
  map: id('map'),
  gift: text,
});
