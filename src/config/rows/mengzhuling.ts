import { conditions, ids, int, items, record, text } from '../shapes';

/** A privilege card and what it grants. */
export const mengzhuling = record({
  id: int,
  name: text,
  /** One text, or one a career joined by "|". */
  desc: text,
  condition: conditions,
  cost: items,
  firstReward: items,
  /** Cells by which the pick-up reaches further. */
  pickIngregion: int,
  /** 1: the warehouse opens anywhere. */
  cangku: int,
  /** Items that are used when they come, "#"-joined. */
  autoUseItem: ids('item'),
  /** 1: recycling goes by itself. */
  huishou: int,
  /** Attributes of the demon pets. */
  moChong: text,
  /** Red packets of the endless exchange that it adds in a day. */
  wuxianhongbao: int,
});
