/** Boards with the tasks of events: surprises, trials, and seven days. */
import type { RowOf } from '#config/tables';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import { ActivityModel } from '#net/models/ActivityModel';
import { TaskModel } from '#net/models/TaskModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { hasJustEnded, isInSight } from '../activities/running';
import { activitiesOf, gives, Offers, telling } from '../activities/shapes';
import { beginAnew, bean, boards, tasksOn } from '../tasks';
import { DAY, hadMonday } from '../../world/days';
import { Walker } from '../../world/Walker';
import { sendLeftovers } from '../mail';
import { dayOfLife } from '../role';
import { claimTask, eventBoard } from './eventTasks';

/**
 * These numbers pick a hero's tasks in tasksOn and are also the keys of posted and boards.
 */
const Type = { SURPRISE: 411, TRIAL: 450, DAYS: 491 } as const;

const tellSurprise = telling(TaskModel, 33, (hero, activityId) => {
  const ids = rowsWith(content.tables.xianshijingxi, 'activityId', activityId).map(({ id }) => id);
  return {
    beanList: tasksOn(hero, Type.SURPRISE)
      .filter(({ row }) => ids.includes(row.id))
      .map(bean),
  };
});
// The tasks are sent activity by activity, and the callback has only the hero to go by, so each
// activity in the table gets its message.
eventBoard(Type.SURPRISE, (hero) => {
  for (const id of rowsBy(content.tables.xianshijingxi, 'activityId').keys()) tellSurprise(hero, id);
});
on(ActivityModel, 293, (hero, { activityId }) => tellSurprise(hero, activityId));
on(ActivityModel, 294, (hero, { configId }) => claimTask(hero, Type.SURPRISE, configId));

eventBoard(
  Type.TRIAL,
  telling(TaskModel, 34, (hero) => ({ taskList: tasksOn(hero, Type.TRIAL).map(bean) })),
);
on(ActivityModel, 313, (hero, { taskId }) => claimTask(hero, Type.TRIAL, taskId));

/** The tasks on both boards, by the activities that they belong to. */
const posted: Readonly<Record<number, () => { activityId: number; taskId: number }[]>> = {
  [Type.SURPRISE]: () =>
    inOrder(content.tables.xianshijingxi).map(({ activityId, id }) => ({ activityId, taskId: id })),
  // These rows come in groups and are flattened first. The task has a column of its own here,
  // while the id of a surprise row is the task's id.
  [Type.TRIAL]: () =>
    inOrder(content.tables.shilianrenwu)
      .flat()
      .map(({ activityId, taskid }) => ({ activityId, taskId: taskid })),
};
/** The pages whose tasks begin anew every week. */
const WEEKLY = [41105, 45002];
/** What was done until an activity or its week ended comes by mail. */
when('dawned', (hero, passed) => {
  // Stays empty unless a Monday lies in the days that have passed, so on other days only
  // activities that have just ended are settled.
  const weekly = hadMonday(hero.world, passed) ? WEEKLY.flatMap(activitiesOf) : [];
  for (const [key, rows] of Object.entries(posted)) {
    const type = Number(key);
    const tasksOf = (isMeant: (activityId: number) => boolean) => {
      const ids = rows().flatMap(({ activityId, taskId }) => (isMeant(activityId) ? taskId : []));
      return tasksOn(hero, type).filter(({ row }) => ids.includes(row.id));
    };
    const anew = tasksOf((id) => weekly.includes(id));
    const over = [...anew, ...tasksOf((id) => hasJustEnded(hero, id, passed))];
    const seen = tasksOf((id) => isInSight(hero, id));
    // Only finished tasks of an activity in sight are paid for; unfinished ones bring nothing.
    const done = over.filter((task) => task.state === TaskState.Finish && seen.includes(task));
    // Once Committed, a task no longer passes the filter above, so a later dawn doesn't pay for it
    // again. Walkers get the mark too, though no mail.
    for (const task of done) task.state = TaskState.Committed;
    if (!(hero instanceof Walker)) sendLeftovers(hero, '活动', done.map(({ row }) => row.rewards).join('&'));
    // Has to follow the marking above, which would otherwise put Committed on tasks that have just
    // begun again.
    for (const task of anew) beginAnew(hero, task);
    if (over.length > 0) boards.get(type)?.tell(hero);
  }
});

// ---- seven days

const SEVEN_DAYS = 491001;
const LAST = 7;
/**
 * On day 9 of a hero's life this still says 7, so all seven days stay listed after the week is
 * over.
 */
const today = (hero: Hero): number => Math.min(LAST, dayOfLife(hero));
type Day = RowOf<'qirifengshen'>;

/**
 * Joins the rows of a day with the hero's own tasks; a row whose task he doesn't have is dropped.
 * Claims name the cfgId, while tasksOn knows a task by its row id.
 */
const tasksOfDay = (hero: Hero, day: number) =>
  rowsWith(content.tables.qirifengshen_task, 'group', day).flatMap(({ id, taskId }) => {
    const task = tasksOn(hero, Type.DAYS).find(({ row }) => row.id === taskId);
    return task ? { cfgId: id, task } : [];
  });
const ofDay = (hero: Hero, day: number) =>
  tasksOfDay(hero, day).map(({ cfgId, task }) => ({ cfgId, taskBean: bean(task) }));

const begun = ofHero(() => ({ day: 1 }));
/**
 * A day's prize is reached when the day has come and its tasks are all Committed; merely finished
 * isn't enough. A day without tasks passes too, since every holds for an empty list.
 */
const prizes = new Offers<Day>(
  ({ id }) => id,
  ({ group, reward }, hero) => ({
    reward,
    isReached:
      group <= today(hero) && ofDay(hero, group).every((one) => one.taskBean.state === TaskState.Committed),
  }),
  ({ group }) => group < 3,
);
/** What a day's tasks have brought and nobody has taken. */
function leftOf(hero: Hero, day: number): string {
  // Finished tasks are committed before the prize is collected, because prizes looks for Committed
  // alone. With two tasks taken and a third finished, this brings the third one's reward and makes
  // the day's prize reached as well.
  const done = tasksOfDay(hero, day).filter(({ task }) => task.state === TaskState.Finish);
  for (const { task } of done) task.state = TaskState.Committed;
  const prize = prizes.collect(hero, rowsWith(content.tables.qirifengshen, 'group', day));
  // Empty parts are dropped: a lone & would get past the check for nothing in sendLeftovers.
  return [...done.map(({ task }) => task.row.rewards), prize].filter(Boolean).join('&');
}
/** The tasks of a day begin with it, and those of the last one are over. */
function beginDay(hero: Hero): void {
  const { day } = begun(hero);
  if (day === dayOfLife(hero) || hero.world.veterans) return;
  // The old day was read above, so leftOf still settles that one. Another call on the same day
  // stops at the check.
  begun(hero).day = dayOfLife(hero);
  if (!(hero instanceof Walker)) sendLeftovers(hero, '七日封神', leftOf(hero, day));
  // On day 8 what is left of day 7 is settled but nothing begins: today would still say 7 and
  // start those tasks over.
  if (dayOfLife(hero) <= LAST) for (const { task } of tasksOfDay(hero, today(hero))) beginAnew(hero, task);
}
/**
 * A dawn, a request and a change on the board all come through here, so beginDay has turned the
 * day before the lists are built.
 */
const tellDays = telling(TaskModel, 35, (hero) => {
  beginDay(hero);
  // On day 3 the start lies two days before midnight, and the list holds groups 1 to 3.
  return {
    activityId: SEVEN_DAYS,
    activityStartTime: hero.world.midnight / 1000 - (dayOfLife(hero) - 1) * DAY,
    dataList: Array.from({ length: today(hero) }, (_, i) => ({
      group: i + 1,
      taskBeanList: ofDay(hero, i + 1),
    })),
    rewardList: prizes.had(hero, inOrder(content.tables.qirifengshen)).map(({ id }) => id),
  };
});
eventBoard(Type.DAYS, tellDays);
when('dawned', (hero) => tellDays(hero));
on(ActivityModel, 334, (hero) => tellDays(hero));
// The request names a row of the day's table, but claimTask wants the task's id; an unknown row
// becomes 0.
on(ActivityModel, 335, (hero, { configId }) =>
  claimTask(hero, Type.DAYS, content.tables.qirifengshen_task[configId]?.taskId ?? 0),
);
gives(
  ActivityModel,
  336,
  prizes,
  ({ configId }) => content.tables.qirifengshen[configId],
  (hero) => tellDays(hero),
);
