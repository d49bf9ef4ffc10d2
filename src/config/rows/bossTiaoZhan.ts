import { conditions, each, id, ids, int, record, text } from '../shapes';

/** A kind of boss in the lists of bosses. Its key is its `type`. */
export const bossTiaoZhan = record({
  id: int,
  type: int,
  /** Family, group within it, and the servers that it belongs to. */
  type1: int,
  type2: int,
  type3: int,
  /** Names of the group and of the row in it. */
  name2: text,
  typeName: text,
  /** Whether the group shows, whether the row is listed, and whether it sinks to the end of the list. */
  showCondition2: conditions,
  condition: conditions,
  toLast: conditions,
  /** Who may challenge it. */
  conditionTab: conditions,
  /** Monsters, "#"-joined. */
  showid: ids('monster'),
  /** Items that it may drop, "#"-joined, and the corner mark of their cells. */
  showReward: ids('item'),
  showBox: each('box'),
  mark: int,
  /** The row of `droplimit` that counts its drops. */
  dropid: id('droplimit'),
  langid: id('lang'),
  /** Ways there and their maps, pair by pair, "#"-joined. */
  deliver: ids('deliver'),
  mapid: ids('map'),
  txt: text,
  /** Leaders: the tier of the trophies that leads further. */
  link: int,
});
