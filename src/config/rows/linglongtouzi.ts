import { id, int, items, record } from '../shapes';

/** A task of a tower fund. */
export const linglongtouzi = record({
  id: int,
  activityId: id('activitys'),
  rounds: int,
  task: id('task'),
  /** The tower. */
  type: int,
  /** Free, and for who has bought the round. */
  reward: items,
  zhanlingReward: items,
  /** What its round is praised for; in the first row of the round. */
  show: items,
});
