import { checkCondition } from '#logic/conditions/check';
import { checkLinkOpen2, leave } from '#logic/links';
import { bossAt } from '#logic/maps/bosses';
import { mapOfWay } from '#logic/maps/travel';
import { GoalAim, TaskState } from '#logic/states';
import { fields, numbers } from '#logic/text/joined';
import { withAll } from '#net/backlog';
import { TaskModel, TaskFlight } from '#net/models/TaskModel';
import { cm, emIns, gd, guim, uim } from '#registry';
import { AutoFight } from '../world/ArpgInstanceData';
import type { TaskInfo } from './TaskData';

/** What the hero reaches by himself once he is there: by fighting or by gathering. */
const HUNTS: readonly number[] = [GoalAim.KILL, GoalAim.HOLD, GoalAim.LEVEL, GoalAim.GATHER];

const TALK_DISTANCE = 3;
/** The kind of links that lead to a window. */
const WINDOW = 1;
/** And to a row of `deliver`. */
const TRAVEL = 2;
const BAG = 541;

/** Walks to an NPC on this map; elsewhere the server takes the hero there. He talks on his arrival. */
function goToNpc(npcId: number, kind: number, taskId: number): void {
  const npc = cm.mapnpc[npcId];
  gd.arpgInst.findNPCid = npcId;
  if (npc?.mapid !== gd.map.curMapId) TaskModel.ins().send4(taskId, kind, taskId);
  else if (!isBeside(npc)) gd.map.gotoStagePoint(npc.x, npc.y, npc.mapid);
}

/** Who can talk from where he stands doesn't walk on into the NPC. */
function isBeside({ x, y }: { x: number; y: number }): boolean {
  const { gridX = Infinity, gridY = Infinity } = emIns.firstPlayer?.gameObject ?? {};
  return Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) <= TALK_DISTANCE;
}

/** The link of a goal whose condition holds; the first when none has one. */
export function linkOf(goalId: number): string | undefined {
  const goal = cm.goals[goalId];
  const conditions = fields(goal?.linkCondition, '|');
  const links = fields(goal?.link, '|');
  return links.find((link, i) => link !== '' && checkCondition(conditions[i]));
}

/** A task that the hero can't have yet: mostly his level is too low. */
export const isAhead = ({ id, state }: TaskInfo): boolean =>
  state === TaskState.NotAccepted && !checkCondition(cm.task[id]?.condition);

/** The goal that is to be reached next: the one that the player has chosen, else the first, of which a level is the last. */
export function nextGoal(task: TaskInfo): number | undefined {
  const reached = (goalId: number) =>
    (task.goalDataList.find((goal) => goal?.goalId === goalId)?.curCount ?? 0) >=
    (cm.goals[goalId]?.count ?? 1);
  const open = numbers(cm.task[task.id]?.goals, '&').filter((goalId) => !reached(goalId));
  if (task.chosenGoal && open.includes(task.chosenGoal)) return task.chosenGoal;
  // Levels come by themselves on the way to the others.
  return open.find((goalId) => cm.goals[goalId]?.aim !== GoalAim.LEVEL) ?? open[0];
}

/** The hero has come to whom he was to meet, and that isn't the one who takes the task back. */
export function hasMetOther(before: TaskInfo, now: TaskInfo): boolean {
  const goal = nextGoal(before);
  const { aim, mapNpcId } = cm.goals[goal ?? 0] ?? {};
  return aim === GoalAim.TALK && nextGoal(now) !== goal && mapNpcId !== cm.task[now.id]?.tnpc;
}

/** The hero has come to a place that he was to see. */
export function hasSeenPlace(before: TaskInfo, now: TaskInfo): boolean {
  const goal = nextGoal(before);
  return cm.goals[goal ?? 0]?.aim === GoalAim.VISIT && nextGoal(now) !== goal;
}

/** Opens the window in which a goal is reached, and shows what to tap there. A second tap on the task doesn't close it. */
function openFor(link: string, window: number): void {
  gd.questing.workplace = window;
  if (uim.getUI(window)) return;
  checkLinkOpen2(link);
  withAll(() => guim?.calc20AchiGuide());
}

/** The next step begins: what the last one has opened is in its way, and so is a bag that came with it. */
export function closeWorkplace(): void {
  const { workplace } = gd.questing;
  if (!workplace) return;
  gd.questing.workplace = 0;
  for (const window of [workplace, BAG]) uim.hide(window);
}

/** The way to what an accepted task wants next; that of another goal where this one has none. */
export function linkTowards(task: TaskInfo): string | undefined {
  const goals = numbers(cm.task[task.id]?.goals, '&');
  return [nextGoal(task) ?? 0, ...goals].map(linkOf).find((found) => found);
}

/** What a task wants next is done by fighting or gathering, and not behind a window. */
export const isHunt = (task: TaskInfo): boolean =>
  task.state === TaskState.Accepted &&
  HUNTS.includes(cm.goals[nextGoal(task) ?? 0]?.aim ?? 0) &&
  numbers(linkTowards(task))[0] !== WINDOW;

/** The map on which a task goes on, as far as that is known. */
export function mapOf(task: TaskInfo): number | undefined {
  const { fnpc = 0, tnpc = 0 } = cm.task[task.id] ?? {};
  if (task.state !== TaskState.Accepted)
    return cm.mapnpc[task.state === TaskState.NotAccepted ? fnpc : tnpc]?.mapid;
  if (gd.wearOffers.heldFor(nextGoal(task))) return undefined;
  const [kind, deliverId = 0] = numbers(linkTowards(task));
  if (kind) return kind === TRAVEL ? mapOfWay(deliverId) : undefined;
  return cm.mapnpc[cm.goals[nextGoal(task) ?? 0]?.mapNpcId ?? 0]?.mapid;
}

/** Cells within which nobody walks to where he hunts or gathers. */
const AT_WORK = 12;

/** A link leads to ordinary monsters or plants round the hero, or to the boss whom he fights. */
function isAmongThem([kind, deliverId = 0]: readonly number[]): boolean {
  const { toMapId, x = 0, y = 0 } = (kind === TRAVEL && cm.deliver[deliverId]) || {};
  const { gameObject, _entityTargetId: target = '' } = emIns.firstPlayer ?? {};
  const { gridX = Infinity, gridY = Infinity } = gameObject ?? {};
  const isNear = Math.max(Math.abs(x - gridX), Math.abs(y - gridY)) <= AT_WORK;
  if (toMapId !== gd.map.curMapId || !isNear) return false;
  const boss = bossAt(deliverId);
  return !boss || emIns.getEntity(target)?.monsterObject?.monsterid === boss;
}

/** Leads the hero to what a task wants next. What can be hunted or gathered there he does by himself. */
export function leadTo(task: TaskInfo): void {
  const row = cm.task[task.id];
  if (!row) return;
  const goals = numbers(row.goals, '&');
  const next = nextGoal(task) ?? 0;
  const link = task.state === TaskState.Accepted ? linkTowards(task) : undefined;
  const [kind, window = 0] = numbers(link);
  if (kind !== WINDOW) closeWorkplace();
  gd.arpgInst.setAutoFight(isHunt(task) ? AutoFight.FIGHT : AutoFight.MANUAL);
  gd.questing.isIngTaskGo = true;
  Object.assign(gd.arpgInst, { soughtBoss: 0, soughtPrey: [], leftHunt: false });
  if (task.state === TaskState.NotAccepted) return goToNpc(row.fnpc, TaskFlight.GIVER, task.id);
  if (task.state === TaskState.Finish || goals.length === 0)
    return goToNpc(row.tnpc, TaskFlight.TAKER, task.id);
  // Who has bought it needs no merchant.
  const held = gd.wearOffers.heldFor(next);
  if (held) return gd.wearOffers.remindOf(held);
  if (link && kind === WINDOW) return openFor(link, window);
  // A second tap on a task doesn't take him from his work.
  if (link && isHunt(task) && isAmongThem(numbers(link))) return;
  if (link) {
    const goes = checkLinkOpen2(link);
    // He fights in the player's sight, and not behind a window.
    if (goes && isHunt(task)) leave();
    return;
  }
  if (!next) return;
  const { mapNpcId } = cm.goals[next] ?? {};
  if (mapNpcId) gd.arpgInst.findNPCid = mapNpcId;
  TaskModel.ins().send4(next, TaskFlight.GOAL, task.id);
}
