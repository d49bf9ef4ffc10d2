import { id, int, items, record, text } from '../shapes';

/** An elite challenge. */
export const qiyutask = record({
  id: int,
  task: id('task'),
  reward: items,
  showMap: id('map'),
  monsterName: text,
  pic: text,
  monsterId: id('monster'),
});
