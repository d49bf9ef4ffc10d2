import { isAhead } from '#data/tasks/taskTravel';
import { checkCondition } from '#logic/conditions/check';
import { preyAt } from '#logic/maps/bosses';
import { numbers } from '#logic/text/joined';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm } from '#registry';
import { isBeneath, isInFields, isOrdinary, isOutgrown } from './huntingGrounds';
import { taskPrey } from './taskPrey';

/** The kind of links that lead to a row of `deliver`. */
const TRAVEL = 2;
/** Whoever has been away from the screen reads it, too. */
const PAUSE = 300_000;

const nextWord = { outgrown: 0, story: 0 };
/** Elsewhere the hero isn't after experience, and the way out is shown. */
const mayTell = (what: keyof typeof nextWord): boolean => clock.now >= nextWord[what] && isInFields();

function tell(what: keyof typeof nextWord, text: string): void {
  nextWord[what] = clock.now + PAUSE;
  ncm.err(text);
}

/** Where those live who still teach the hero something. */
function worthwhile(): string | undefined {
  for (const { event, condition } of Object.values(cm.taskRecommend)) {
    const [kind, deliverId = 0] = numbers(event);
    if (kind !== TRAVEL || !checkCondition(condition)) continue;
    const { toMapId = 0, showName = '' } = cm.deliver[deliverId] ?? {};
    const teaches = preyAt(deliverId).some((monsterId) => !isOutgrown(cm.monster[monsterId]));
    if (teaches) return `${cm.map[toMapId]?.name}的${showName}`;
  }
  return undefined;
}

/** Tells who hunts by himself among monsters far below him where it would be worth his time. With a boss he isn't after experience. */
export function remindOutgrown(monsterId: number): void {
  if (!mayTell('outgrown')) return;
  const row = cm.monster[monsterId];
  // Where others still teach him something he only strikes back.
  if (!row || !isOrdinary(row) || !isOutgrown(row) || isBeneath(row)) return;
  if (gd.task.wants(monsterId) || taskPrey().includes(monsterId)) return;
  const place = worthwhile();
  if (place) tell('outgrown', `${row.name}给不了你多少经验了，去${place}打更划算`);
}

/** The boss for whom the hero came has fallen, and he fights on here: his story would go on, but waits for the player. */
export function remindStory(): void {
  const { currentMainTask: story } = gd.task;
  if (!mayTell('story') || !story || isAhead(story) || taskPrey().length > 0 || gd.autopatrol.guajiState)
    return;
  tell('story', '首领已经倒下，点一下任务就继续主线');
}
