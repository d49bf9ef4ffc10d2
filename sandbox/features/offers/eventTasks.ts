import { TaskState } from '#logic/states';
import { numbers } from '#logic/text/joined';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Offers } from '../activities/shapes';
import { Aim, measures } from '../tasks';

/** A task on the board of an event. */
export interface EventTask {
  key: string;
  taskId: number;
  /** A row of `goals`. */
  goal: number;
  reward: string;
  /** Its place in its list. Everybody has been rewarded for the first and has done the second. */
  place: number;
}

const DONE = 2;
const states = [TaskState.Accepted, TaskState.Finish, TaskState.Committed];

/** What a hero has done since he came, by aim and by what it was done to. */
const deeds = ofHero(() => new Map<string, number>());

function amount(hero: Hero, { goal, place }: EventTask): number {
  const { aim = 0, param = '', showCount = 0 } = content.tables.goals[goal] ?? {};
  if (place < DONE) return showCount;
  const done = numbers(param).reduce((sum, what) => sum + (deeds(hero).get(`${aim} ${what}`) ?? 0), 0);
  return Math.min(showCount, measures[aim]?.(hero, param) ?? done);
}

export const eventTasks = new Offers<EventTask>(
  ({ key }) => key,
  (task, hero) => ({
    reward: task.reward,
    isReached: amount(hero, task) >= (content.tables.goals[task.goal]?.showCount ?? 0),
  }),
  ({ place }) => place === 0,
);

export const taskBean = (hero: Hero, task: EventTask) => ({
  taskId: task.taskId,
  state: states[eventTasks.state(hero, task)]!,
  goalDataList: [{ goalId: task.goal, curCount: amount(hero, task) }],
  subTaskInfo: undefined,
});

// ---- boards whose pages don't ask

type Tell = (hero: Hero) => void;
const boards: { tasks: () => EventTask[]; tell: Tell; told: (hero: Hero) => { state: string } }[] = [];

/** Tells a board when a player enters, and when a hero has come further in its tasks. */
export function pushBoard(tasks: () => EventTask[], tell: Tell): void {
  boards.push({ tasks, tell, told: ofHero(() => ({ state: '' })) });
}

function tellNews(hero: Hero): void {
  for (const { tasks, tell, told } of boards) {
    const state = JSON.stringify(tasks().map((task) => taskBean(hero, task)));
    if (told(hero).state === state) continue;
    told(hero).state = state;
    tell(hero);
  }
}

function did(hero: Hero, aim: number, what: number, times = 1): void {
  const key = `${aim} ${what}`;
  deeds(hero).set(key, (deeds(hero).get(key) ?? 0) + times);
  tellNews(hero);
}
when('killed', (hero, { monsterId }) => did(hero, Aim.KILL, monsterId));
when('gathered', (hero, monsterId) => did(hero, Aim.GATHER, monsterId));
when('used', (hero, itemId, count) => did(hero, Aim.USE, itemId, count));
when('recycled', (hero, pieces) => did(hero, Aim.RECYCLE, 0, pieces));
for (const what of ['levelled', 'dressed', 'learned'] as const) {
  when(what, (...[hero]: [Hero, ...unknown[]]) => tellNews(hero));
}
when('entered', (hero) => {
  for (const { tell } of boards) tell(hero);
});
