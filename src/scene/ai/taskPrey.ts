import { linkOf, nextGoal } from '#data/core/taskTravel';
import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';

const Aim = { KILLS: 2, LEAVINGS: 3 } as const;
/** The kind of links that lead to a row of `deliver`. */
const TRAVEL = 2;
/** Cells round the place that a goal leads to. */
const NEIGHBOURHOOD = 10;

/** The monsters that the main task is after on this map: those that it counts, or that live where it leads. */
export function taskPrey(): readonly number[] {
  const task = gd.task.currentMainTask;
  const goalId = task?.state === TaskState.Accepted ? nextGoal(task) : undefined;
  const goal = goalId && cm.goals[goalId];
  if (!goal) return [];
  if (goal.aim === Aim.KILLS) return numbers(goal.param);
  const [kind, deliverId = 0] = numbers(linkOf(goal.id));
  const place = goal.aim === Aim.LEAVINGS && kind === TRAVEL ? cm.deliver[deliverId] : undefined;
  if (place?.toMapId !== gd.map.curMapId) return [];
  const { x = 0, y = 0 } = place;
  const isNear = (home: { x: number; y: number }) =>
    Math.max(Math.abs(home.x - x), Math.abs(home.y - y)) <= NEIGHBOURHOOD;
  return (cm.mongen[place.toMapId] ?? []).filter(isNear).map(({ mid }) => mid);
}
