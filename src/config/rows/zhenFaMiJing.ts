import { conditions, id, int, items, link, record, text } from '../shapes';

/** A level of the formation realm. */
export const zhenFaMiJing = record({
  id: int,
  level: int,
  levelname: text,
  mapid: id('duplicate'),
  condition: conditions,
  frontid: id('zhenFaMiJing'),
  nextId: id('zhenFaMiJing'),
  reward: items,
  reference: int,
  /** What it gives a day, and once. */
  dailyrewards: items,
  giveback: items,
  /** Offers that it opens: a row of the store, and one of the realm's purchases. */
  storeid: id('store'),
  purchaseid: int,
  background: text,
  effects: id('effect'),
  langid: id('lang'),
  link: link,
  icon: text,
  picture: id('monster'),
  shibai: text,
});
