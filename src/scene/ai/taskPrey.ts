import { linkOf, nextGoal } from '#data/tasks/taskTravel';
import { GoalAim, TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';

/** The kind of links that lead to a row of `deliver`. */
const TRAVEL = 2;
/** Cells round the place that a goal leads to. */
const NEIGHBOURHOOD = 10;

/** What the hero is after on this map: what the player has sent him for, else what his task counts, or who lives where it leads. */
export function taskPrey(): readonly number[] {
  const { soughtPrey, soughtBoss } = gd.arpgInst;
  if (soughtBoss) return [soughtBoss];
  if (soughtPrey.length > 0) return soughtPrey;
  const task = gd.questing.pursued;
  const goalId = task?.state === TaskState.Accepted ? nextGoal(task) : undefined;
  const goal = goalId && cm.goals[goalId];
  if (!goal) return [];
  if (goal.aim === GoalAim.KILL || goal.aim === GoalAim.GATHER) return numbers(goal.param);
  const [kind, deliverId = 0] = numbers(linkOf(goal.id));
  const place = goal.aim === GoalAim.HOLD && kind === TRAVEL ? cm.deliver[deliverId] : undefined;
  if (place?.toMapId !== gd.map.curMapId) return [];
  const { x = 0, y = 0 } = place;
  const isNear = (home: { x: number; y: number }) =>
    Math.max(Math.abs(home.x - x), Math.abs(home.y - y)) <= NEIGHBOURHOOD;
  return (cm.mongen[place.toMapId] ?? []).filter(isNear).map(({ mid }) => mid);
}

/** What of it is gathered, on the map where that grows. */
export function soughtPlants(): readonly number[] {
  const growing = cm.mongen[gd.map.curMapId] ?? [];
  return taskPrey().filter((id) => cm.monster[id]?.gather && growing.some(({ mid }) => mid === id));
}
