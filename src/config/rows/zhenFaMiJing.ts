import { conditions, id, int, items, record, text } from '../shapes';

/** A level of the formation realm. */
export const zhenFaMiJing = record({
  id: int,
  level: int,
  levelname: text,
  mapid: int,
  condition: conditions,
  frontid: int,
  nextId: int,
  reward: items,
  reference: int,
  /** What it gives a day, and once. */
  dailyrewards: items,
  giveback: items,
  /** Offers that it opens: a row of the store, and one of the realm's purchases. */
  storeid: id('store'),
  purchaseid: int,
  background: text,
  effects: int,
  langid: int,
  link: text,
  icon: text,
  picture: int,
  shibai: text,
});
