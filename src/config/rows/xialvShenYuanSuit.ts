import { ids, int, record, text } from '../shapes';

/** A suit of exclusive pieces and souls: those of a higher suit count for the lower ones. */
export const xialvShenYuanSuit = record({
  id: int,
  name: text,
  /** Its pieces, and the slots that they are worn in, "#"-joined. */
  equipid: ids('item'),
  subType: text,
  /** Pieces needed. */
  param: int,
  desc: text,
});
