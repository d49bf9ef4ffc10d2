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
import { activitiesOf, gives, Offers, telling } from '../activities/shapes';
import { beginAnew, bean, tasksOn } from '../tasks';
import { DAY, hadMonday } from '../../world/days';
import { dayOfLife } from '../role';
import { claimTask, eventBoard } from './eventTasks';

const Type = { SURPRISE: 411, TRIAL: 450, DAYS: 491 } as const;

const tellSurprise = telling(TaskModel, 33, (hero, activityId) => {
  const ids = rowsWith(content.tables.xianshijingxi, 'activityId', activityId).map(({ id }) => id);
  return {
    beanList: tasksOn(hero, Type.SURPRISE)
      .filter(({ row }) => ids.includes(row.id))
      .map(bean),
  };
});
eventBoard(Type.SURPRISE, (hero) => {
  for (const id of rowsBy(content.tables.xianshijingxi, 'activityId').keys()) tellSurprise(hero, id);
});
/** This board has new tasks every week. */
const WEEKLY = 41105;
when('dawned', (hero, passed) => {
  if (!hadMonday(hero.world, passed)) return;
  for (const activityId of activitiesOf(WEEKLY)) {
    const ids = rowsWith(content.tables.xianshijingxi, 'activityId', activityId).map(({ id }) => id);
    for (const task of tasksOn(hero, Type.SURPRISE)) if (ids.includes(task.row.id)) beginAnew(hero, task);
    tellSurprise(hero, activityId);
  }
});
on(ActivityModel, 293, (hero, { activityId }) => tellSurprise(hero, activityId));
on(ActivityModel, 294, (hero, { configId }) => claimTask(hero, Type.SURPRISE, configId));

eventBoard(
  Type.TRIAL,
  telling(TaskModel, 34, (hero) => ({ taskList: tasksOn(hero, Type.TRIAL).map(bean) })),
);
on(ActivityModel, 313, (hero, { taskId }) => claimTask(hero, Type.TRIAL, taskId));

// ---- seven days

const SEVEN_DAYS = 491001;
const LAST = 7;
const today = (hero: Hero): number => Math.min(LAST, dayOfLife(hero));
type Day = RowOf<'qirifengshen'>;

const tasksOfDay = (hero: Hero, day: number) =>
  rowsWith(content.tables.qirifengshen_task, 'group', day).flatMap(({ id, taskId }) => {
    const task = tasksOn(hero, Type.DAYS).find(({ row }) => row.id === taskId);
    return task ? { cfgId: id, task } : [];
  });
const ofDay = (hero: Hero, day: number) =>
  tasksOfDay(hero, day).map(({ cfgId, task }) => ({ cfgId, taskBean: bean(task) }));

const begun = ofHero(() => ({ day: 1 }));
/** The tasks of a day begin with it. */
function beginDay(hero: Hero): void {
  if (begun(hero).day === today(hero) || hero.world.veterans) return;
  begun(hero).day = today(hero);
  for (const { task } of tasksOfDay(hero, today(hero))) beginAnew(hero, task);
}
const prizes = new Offers<Day>(
  ({ id }) => id,
  ({ group, reward }, hero) => ({
    reward,
    isReached:
      group <= today(hero) && ofDay(hero, group).every((one) => one.taskBean.state === TaskState.Committed),
  }),
  ({ group }) => group < 3,
);
const tellDays = telling(TaskModel, 35, (hero) => {
  beginDay(hero);
  return {
    activityId: SEVEN_DAYS,
    activityStartTime: hero.world.seconds() - (dayOfLife(hero) - 1) * DAY,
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
