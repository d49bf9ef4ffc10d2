import { conditions, id, ids, int, record, text } from '../shapes';

/** What is played on a map that many share. */
export const mapPlay = record({
  id: int,
  /** The kind of play. */
  mapType: int,
  condition: conditions,
  depiction: text,
  /** Its place in lists. */
  sort: int,
  /** The boss, and the boxes that show what it drops, "#"-joined. */
  monsterId: id('monster'),
  showRewards: ids('box'),
});
