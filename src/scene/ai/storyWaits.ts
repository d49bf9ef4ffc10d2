import { isAhead } from '#data/tasks/taskTravel';
import { clock } from '#platform/services/Clock';
import { gd, ncm } from '#registry';
import { isInFields } from './huntingGrounds';
import { taskPrey } from './taskPrey';

/** Whoever goes from boss to boss knows it by now. */
const PAUSE = 300_000;

let nextWord = 0;

/** The boss for whom the hero came has fallen, and he fights on here: his story would go on, but waits for the player. */
export function remindStory(): void {
  const { currentMainTask: story } = gd.task;
  if (clock.now < nextWord || !story || isAhead(story)) return;
  // Elsewhere the way out is shown.
  if (taskPrey().length > 0 || gd.autopatrol.guajiState || !isInFields()) return;
  nextWord = clock.now + PAUSE;
  ncm.err('首领已经倒下，点一下任务就继续主线');
}
