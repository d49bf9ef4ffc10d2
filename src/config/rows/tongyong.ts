import { conditions, each, id, ids, int, items, record, text } from '../shapes';

/** A gift of an activity page: free, paid with items, or paid with money. */
export const tongyong = record({
  id: int,
  activityid: id('activitys'),
  /** 1 free, 2 paid through a recharge, 3 paid with items. */
  type: int,
  /** How often it can be bought. */
  time: int,
  /** Further purchases while `timecondition` holds. */
  addedtime: int,
  timecondition: conditions,
  /** Seconds to wait after the first, second ... purchase, "s#s". */
  accepttime: text,
  show: conditions,
  /** Whether it can be bought. */
  condition: conditions,
  recharge: id('recharge'),
  itemquantity: each('item'),
  reward: items,
  showReward: items,
  /** Its place, title and corner mark. */
  index: int,
  desc: text,
  mark: text,
  /** Set: it also gives one of the items in `content`, "&"-joined, as the player chooses. */
  optional: text,
  content: each('item'),
  /** Rows whose prices a large pack shows, "#"-joined. */
  association: ids('tongyong'),
  /** Yuan, now and before. */
  rmb: int,
  originallyRmb: int,
  /** 1 and 2 are packs beside the list, each behind a button of its own. */
  button: int,
});
