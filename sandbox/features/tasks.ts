import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { GoalAim as Aim, TaskState, TaskType } from '#logic/states';
import { lists, numbers } from '#logic/text/joined';
import { TaskModel, TaskFlight } from '#net/models/TaskModel';
import { GameDefine } from '#scene/GameDefine';
import { content } from '../content';
import { on } from '../server/messages';
import { missing } from '../world/conditions';
import { happened, when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { itemRow } from '../world/items';
import { ofHero } from '../world/ofHero';
import { go } from '../world/travel';

type Goal = RowOf<'goals'>;

export interface Task {
  row: RowOf<'task'>;
  state: number;
  /** What was reached, by goal. */
  counts: Map<number, number>;
}

type Measure = (hero: Hero, param: string) => number;

/** Aims that can be read off the hero; the others are counted as they happen. */
const measures: Record<number, Measure> = {
  [Aim.TALK]: (hero, param) =>
    Number(numbers(param).some((npc) => isAt(hero, npc, GameDefine.NPC_PANEL_DIR))),
  [Aim.HOLD]: (hero, param) => numbers(param).reduce((sum, itemId) => sum + hero.bag.count(itemId), 0),
  [Aim.LEVEL]: ({ level }) => level,
  [Aim.WEAR]: ({ worn }, param) => numbers(param).filter((slot) => worn.has(slot)).length,
  [Aim.VISIT]: ({ place }, param) => Number(lists(param, place?.id ?? 0)),
  [Aim.LEARN]: ({ skills }, param) => numbers(param).filter((skill) => skills.has(skill)).length,
};
/** Lets a feature say how far a hero has come with it. */
export const measureGoal = (aim: number, value: Measure): void => void (measures[aim] = value);

/** What was done once stays done. */
const lasting: readonly number[] = [Aim.TALK, Aim.VISIT];

const goalsOf = ({ row }: Pick<Task, 'row'>): Goal[] =>
  numbers(row.goals, '&').flatMap((id) => content.tables.goals[id] ?? []);

/** The use of treasure maps. */
export const TREASURE_MAP = 15;

/** The parameter of a goal that counts everything of its kind. */
const ANYTHING = '0';

/** Kinds of tasks that a new hero begins with, each with its first one: the story and its chapters. */
const lines: readonly number[] = [TaskType.Main, TaskType.MainUiTask];

const tasks = ofHero((hero) => {
  const all = Object.values(content.tables.task);
  const first = lines.flatMap((type) => all.find((row) => row.type === type && !row.prev) ?? []);
  return new Map(first.map((row) => [row.type, begin(hero, row)]));
});

/** Tasks of a type that players choose from a board. The board tells them in its own way, and pays for them. */
export interface Board {
  tell: (hero: Hero) => void;
  /** Gives the reward so many times. Says whether the hero could pay for that. */
  reward: (hero: Hero, task: Task, multiple: number) => boolean;
}
export const boards = new Map<number, Board>();

const boardTasks = ofHero(() => new Map<number, Task[]>());

/** What lies on a board for a hero. */
export const tasksOn = (hero: Hero, type: number): readonly Task[] => boardTasks(hero).get(type) ?? [];

/** Lays tasks on a board; those that the hero has taken already stay as they are. */
export function layOut(hero: Hero, type: number, all: readonly (Task | RowOf<'task'>)[]): void {
  const fresh = (row: RowOf<'task'>): Task => ({ row, state: TaskState.NotAccepted, counts: new Map() });
  boardTasks(hero).set(
    type,
    all.map((one) => ('row' in one ? one : fresh(one))),
  );
}

/** The tasks of the story that have sent a hero to a monster, until he hands them in. */
export const storySends = (hero: Hero, monsterId: number): number[] =>
  [...tasks(hero).values()]
    .filter(({ row, state }) => lines.includes(row.type) && state !== TaskState.NotAccepted)
    .filter((task) => goalsOf(task).some(({ aim, param }) => aim === Aim.KILL && lists(param, monsterId)))
    .map(({ row }) => row.id);

/** Whether the story still waits for him to bring a monster down. */
export const storyWants = (hero: Hero, monsterId: number): boolean =>
  storySends(hero, monsterId).some((id) => findTask(hero, id)?.state === TaskState.Accepted);

/** Whether a running task waits for him to use an item of this kind: it may have given him the only one. */
export const hasToUse = (hero: Hero, itemId: number): boolean =>
  allTasks(hero)
    .filter(({ state }) => state === TaskState.Accepted)
    .flatMap(goalsOf)
    .some(({ aim, param }) => aim === Aim.USE && lists(param, itemId));

/** Everything that a hero has to do or could take on. */
const allTasks = (hero: Hero): Task[] => [...tasks(hero).values(), ...[...boardTasks(hero).values()].flat()];

function tell(hero: Hero, task: Task): void {
  const board = boards.get(task.row.type);
  if (board) board.tell(hero);
  else hero.send(TaskModel, 1, bean(task));
}

/** It counts as done from now on. */
export function finish(hero: Hero, task: Task): void {
  for (const { id, count } of goalsOf(task)) task.counts.set(id, count);
  task.state = TaskState.Finish;
  tell(hero, task);
}

/** What a hero has done since he came, by aim and by what it was done to. */
const deeds = ofHero(() => new Map<string, number>());

/** The chronicle tells of a hero's life: it also counts what he did before a chapter began. */
function remember(hero: Hero, { row, counts }: Task): void {
  for (const { id, aim, param, count } of row.type === TaskType.MainUiTask ? goalsOf({ row }) : []) {
    const done = numbers(param).reduce((sum, what) => sum + (deeds(hero).get(`${aim} ${what}`) ?? 0), 0);
    if (done > 0) counts.set(id, Math.min(count, done));
  }
}

/** A task that nobody gives is accepted from the start. */
function begin(hero: Hero, row: RowOf<'task'>): Task {
  const task: Task = { row, state: row.fnpc ? TaskState.NotAccepted : TaskState.Accepted, counts: new Map() };
  remember(hero, task);
  measure(hero, task);
  return task;
}

/** Brings the goals of a task up to date. Says whether anything has changed. */
function measure(hero: Hero, task: Task): boolean {
  if (task.state !== TaskState.Accepted && task.state !== TaskState.Finish) return false;
  const before = `${task.state} ${[...task.counts.values()]}`;
  for (const { id, aim, param, count } of goalsOf(task)) {
    const known = task.counts.get(id) ?? 0;
    const now = measures[aim]?.(hero, param) ?? known;
    task.counts.set(id, Math.min(count, lasting.includes(aim) ? Math.max(known, now) : now));
  }
  const isDone = goalsOf(task).every(({ id, count }) => task.counts.get(id) === count);
  task.state = isDone ? TaskState.Finish : TaskState.Accepted;
  return before !== `${task.state} ${[...task.counts.values()]}`;
}

/** What was done so far doesn't count, but how far the hero has come does. */
export function beginAnew(hero: Hero, task: Task): void {
  task.counts.clear();
  task.state = TaskState.Accepted;
  measure(hero, task);
}

export const bean = ({ row, state, counts }: Task) => ({
  taskId: row.id,
  state,
  goalDataList: [...counts].map(([goalId, curCount]) => ({ goalId, curCount })),
  subTaskInfo: undefined,
});

/** Something has happened that tasks may count. */
function progress(hero: Hero, aim = 0, what = 0, times = 1): void {
  const deed = `${aim} ${what}`;
  if (aim) deeds(hero).set(deed, (deeds(hero).get(deed) ?? 0) + times);
  for (const task of allTasks(hero)) {
    let isCounted = false;
    for (const goal of task.state === TaskState.Accepted ? goalsOf(task) : []) {
      if (goal.aim !== aim || (goal.param !== ANYTHING && !lists(goal.param, what))) continue;
      task.counts.set(goal.id, Math.min(goal.count, (task.counts.get(goal.id) ?? 0) + times));
      isCounted = true;
    }
    if (measure(hero, task) || isCounted) tell(hero, task);
  }
}

for (const what of ['killed', 'helped'] as const)
  when(what, (hero, { monsterId }) => progress(hero, Aim.KILL, monsterId));
when('outfought', (hero, shadowId) => progress(hero, Aim.KILL, shadowId));
when('gathered', (hero, monsterId) => progress(hero, Aim.GATHER, monsterId));
when('used', (hero, itemId, count) => {
  // Whoever has unfolded a map has dug up nothing yet.
  if (content.tables.item[itemId]?.[ItemColumn.useKind] !== TREASURE_MAP)
    progress(hero, Aim.USE, itemId, count);
});
when('unearthed', (hero, itemId) => progress(hero, Aim.USE, itemId));
when('gained', (hero, itemId, count) => progress(hero, Aim.GAIN, itemId, count));
when('recycled', (hero, pieces) => progress(hero, Aim.RECYCLE, 0, pieces));
when('arrived', (hero) => progress(hero, Aim.VISIT, hero.place?.id));
for (const what of ['stepped', 'levelled', 'dressed', 'learned', 'grown', 'enlisted', 'paid'] as const) {
  when(what, (...[hero]: [Hero, ...unknown[]]) => progress(hero));
}

when('entered', (hero) => {
  const { [TaskType.Main]: main, ...others } = Object.fromEntries(tasks(hero));
  hero.send(TaskModel, 3, {
    mainTaskData: main && bean(main),
    otherTaskDataList: Object.values(others).map((task) => ({
      taskType: task.row.type,
      taskDataBean: bean(task),
    })),
  });
});

/** Gives a task that a feature has, in the place of an earlier one of its type. */
export function giveTask(hero: Hero, taskId: number): void {
  const row = content.tables.task[taskId];
  if (!row) return;
  tasks(hero).set(row.type, begin(hero, row));
  hero.send(TaskModel, 1, bean(tasks(hero).get(row.type)!));
}

// ---- taking tasks, handing them in

/** Tasks with a window of their own, in which they are handed in from anywhere. */
const BY_HAND: readonly number[] = [TaskType.BanZhuanTask, TaskType.JunQingTask];
/** Cells from which one can still talk with an NPC. */
const TALK = 6;

function isAt({ place, x, y }: Hero, mapNpcId: number, within: number): boolean {
  const npc = content.tables.mapnpc[mapNpcId];
  return !!npc && npc.mapid === place?.id && Math.max(Math.abs(npc.x - x), Math.abs(npc.y - y)) <= within;
}

export const findTask = (hero: Hero, taskId: number): Task | undefined =>
  allTasks(hero).find(({ row }) => row.id === taskId);

on(TaskModel, 8, (hero, { taskId }) => {
  const task = findTask(hero, taskId);
  if (task?.state !== TaskState.NotAccepted) return;
  const refusal = missing(hero, task.row.condition);
  if (refusal) return hero.warn(refusal);
  if (task.row.fnpc && !isAt(hero, task.row.fnpc, TALK)) return hero.warn('离得太远了');
  task.state = TaskState.Accepted;
  hero.gainAll(task.row.itemId);
  measure(hero, task);
  tell(hero, task);
});

on(TaskModel, 2, (hero, { taskId, multiple }) => {
  const task = findTask(hero, taskId);
  if (!task || task.state !== TaskState.Finish) return;
  const { tnpc, rewards, next, type } = task.row;
  if (tnpc && !BY_HAND.includes(type) && !isAt(hero, tnpc, TALK)) return hero.warn('离得太远了');
  const board = boards.get(type);
  if (board) {
    if (!board.reward(hero, task, multiple)) return;
    task.state = TaskState.Committed;
    board.tell(hero);
    return happened('handedIn', hero, taskId);
  }
  for (const goal of goalsOf(task)) if (goal.aim === Aim.HOLD) handIn(hero, goal);
  task.state = TaskState.Committed;
  const row = content.tables.task[next];
  if (row) tasks(hero).set(type, begin(hero, row));
  hero.send(TaskModel, 1, bean(tasks(hero).get(type)!));
  hero.gainAll(rewards);
  happened('handedIn', hero, taskId);
});

/** Whoever wanted it takes as much as he asked for, and the rest of what is good for nothing else. */
function handIn(hero: Hero, { param, count }: Goal): void {
  for (const itemId of numbers(param)) {
    const row = itemRow(itemId);
    const held = hero.bag.count(itemId);
    if (row?.[ItemColumn.typeText] === '任务物品')
      hero.bag.take(itemId, row[ItemColumn.link] ? Math.min(held, count) : held);
  }
}

// ---- the way there

on(TaskModel, 4, (hero, { id, kind, taskId }) => {
  const task = findTask(hero, taskId);
  if (!task) return;
  if (kind === TaskFlight.GOAL) flyToGoal(hero, content.tables.goals[id]);
  else flyToNpc(hero, kind === TaskFlight.GIVER ? task.row.fnpc : task.row.tnpc);
});

function flyToNpc(hero: Hero, mapNpcId: number): void {
  const npc = content.tables.mapnpc[mapNpcId];
  if (npc) go(hero, npc.mapid, npc.x, npc.y);
}

/** To the NPC of a goal, or to where its monsters live. */
function flyToGoal(hero: Hero, goal?: Goal): void {
  if (!goal) return;
  if (goal.mapNpcId) return flyToNpc(hero, goal.mapNpcId);
  for (const [mapId, homes] of Object.entries(content.tables.mongen)) {
    const home = homes.find(({ mid }) => lists(goal.param, mid));
    if (home) return void go(hero, Number(mapId), home.x, home.y);
  }
}
