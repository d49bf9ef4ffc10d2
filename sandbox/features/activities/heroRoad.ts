/*
 * Deals a hero a set of tasks and moves him up through layers as he hands them in, with a reward
 * for layers he has reached. Opening the page deals the tasks and sends his standing; handing one
 * in raises the count and sends it again. At the turn of the day 'dawning' must settle the tasks
 * in `given` before 'dawned' empties that set and deals them anew.
 */
import type { RowOf } from '#config/tables';
import { TaskState } from '#logic/states';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { sendLeftovers } from '../mail';
import { findTask, giveTask } from '../tasks';
import { gives, Offers, telling, tellWithGroup } from './shapes';

type Layer = RowOf<'xiakeConfig'>;

const PAGE = 2008;
const rows = (): Layer[] => Object.values(content.tables.xiakeConfig);

const progress = ofHero((hero) => ({ level: past(hero, 2), count: past(hero, 3) }));

const layers = new Offers<Layer>(
  ({ id }) => id,
  ({ reward, layer }, hero) => ({ reward, isReached: progress(hero).level >= layer }),
  ({ layer }) => layer === 1,
);
const tell = telling(ActivityModel, 190, (hero) => ({
  ...progress(hero),
  receiveRec: layers.had(hero, rows()).map(({ id }) => id),
}));

const taskIds = (): number[] =>
  Object.values(content.tables.xiaketaskConfig)
    .flat()
    .map(({ taskId }) => taskId);

/** Whoever looks at the road gets its tasks, and others every day. */
const given = ofHero(() => new Set<number>());
function giveAll(hero: Hero): void {
  for (const taskId of taskIds()) {
    // A task still above the hero's level stays out of `given`, so a later call can deal it once
    // he has risen. A task without a row counts as level 0.
    const isEarly = hero.level < (content.tables.task[taskId]?.level ?? 0);
    if (isEarly || given(hero).has(taskId)) continue;
    given(hero).add(taskId);
    giveTask(hero, taskId);
  }
}
tellWithGroup(PAGE, (hero, activityId) => {
  giveAll(hero);
  tell(hero, activityId);
});
gives(
  ActivityModel,
  191,
  layers,
  ({ activityId, layer }) => rows().find((row) => row.activityId === activityId && row.layer === layer),
  (hero: Hero) => tell(hero),
);

/** Each task makes him better known. */
function getsOn(hero: Hero): void {
  const state = progress(hero);
  const next = rows().find(({ layer }) => layer === state.level + 1);
  // With a `need` of 3, the third call raises the level and sets the count back to 0. Past the
  // last layer `next` is undefined and the count stands still.
  if (next && ++state.count >= next.need) Object.assign(state, { level: next.layer, count: 0 });
}
when('handedIn', (hero, taskId) => {
  if (!taskIds().includes(taskId)) return;
  getsOn(hero);
  tell(hero);
});

when('dawning', (hero) => {
  // Tasks finished but not handed in still bring him on, and their rewards go out by mail.
  const done = [...given(hero)].flatMap((taskId) => {
    const task = findTask(hero, taskId);
    return task?.state === TaskState.Finish ? task.row.rewards : [];
  });
  for (const _reward of done) getsOn(hero);
  sendLeftovers(hero, '大侠传奇', done.join('&'));
});
when('dawned', (hero) => {
  // An empty set means he was dealt nothing, so the new day brings him nothing either until he
  // opens the page.
  if (given(hero).size === 0) return;
  given(hero).clear();
  giveAll(hero);
  tell(hero);
});
