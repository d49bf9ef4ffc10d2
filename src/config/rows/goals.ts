import { conditions, id, int, link, record, text } from '../shapes';

/** Something to reach, for tasks and activities. */
export const goals = record({
  id: int,
  count: int,
  /** The count that activities show. */
  showCount: int,
  /** Its text, with "{0}" for the count reached. */
  goInfo: text,
  speicalinfo: text,
  /** While `condition` fails it can't be done yet, and `describe` says why. */
  condition: conditions,
  describe: text,
  mapNpcId: id('mapnpc'),
  /**
   * What the server counts: 1 talks with the NPC, 2 kills of the monster, 3 of the item held, 4 the level, 5 pieces worn
   * in the slot, 6 uses of the item, 7 pieces recycled, 8 visits of the map, 9 skills learned, 10 gatherings.
   */
  aim: int,
  /** Whom or what: ids joined by "#", of which any one counts; none for all. */
  param: text,
  /** Typed links joined by "|", and the condition of each. */
  link: link,
  linkCondition: conditions,
});
