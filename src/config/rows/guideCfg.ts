import { id, int, record } from '../shapes';

/** A guide that shows new players what to tap. Its steps are rows of `guideStepCfg`. */
export const guideCfg = record({
  id: int,
  /** It starts when this task comes to this state: 2 accepted, 3 finished. Windows start others by themselves. */
  typeparam: id('task'),
  state: int,
  /** How often the task starts it; below 0 every time. */
  num: int,
  /** How often it may start in all; below 0 without end. */
  times: int,
});
