/** Boards with the tasks of events. */
import { groupBy, inOrder, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { TaskModel } from '#net/models/TaskModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { gives, Offers, rowsOf, seconds, telling } from '../activities/shapes';
import { DAY } from './days';
import { type EventTask, eventTasks, pushBoard, taskBean } from './eventTasks';

/** The rows of each list in their places. */
const placed = <Row>(rows: Iterable<Row>, listOf: (row: Row) => unknown): (Row & { place: number })[] =>
  [...groupBy(rows, listOf).values()].flatMap((list) => list.map((row, place) => ({ ...row, place })));

// ---- surprises, which their pages ask for

const surprises = (activityId: number): EventTask[] =>
  placed(rowsWith(content.tables.xianshijingxi, 'activityId', activityId), (row) => row.showgroup).map(
    ({ id, goal, showReward, place }) => ({
      key: `surprise ${id}`,
      taskId: id,
      goal,
      reward: showReward,
      place,
    }),
  );
const tellSurprises = telling(TaskModel, 33, (hero, activityId) => ({
  beanList: surprises(activityId).map((task) => taskBean(hero, task)),
}));
on(ActivityModel, 293, (hero, { activityId }) => tellSurprises(hero, activityId));
on(ActivityModel, 294, (hero, { configId }) => {
  const activityId = content.tables.xianshijingxi[configId]?.activityId ?? 0;
  const task = surprises(activityId).find(({ taskId }) => taskId === configId);
  if (eventTasks.take(hero, task)) tellSurprises(hero, activityId);
});

// ---- trials

const goalOf = (taskId: number): number => Number(content.tables.task[taskId]?.goals ?? 0);
const trials = (): EventTask[] =>
  placed(rowsOf(content.tables.shilianrenwu), (row) => row.difficultyGroup).map(
    ({ taskid, showReward, place }) => ({
      key: `trial ${taskid}`,
      taskId: taskid,
      goal: goalOf(taskid),
      reward: showReward,
      place,
    }),
  );
const tellTrials = telling(TaskModel, 34, (hero) => ({
  taskList: trials().map((task) => taskBean(hero, task)),
}));
pushBoard(trials, tellTrials);
gives(
  ActivityModel,
  313,
  eventTasks,
  ({ taskId }) => trials().find((task) => task.taskId === taskId),
  (hero) => tellTrials(hero),
);

// ---- seven days of tasks, of which this is the third

const SEVEN_DAYS = 491001;
const TODAY = 3;
type DayTask = EventTask & { id: number; group: number };
const dayTasks = (): DayTask[] =>
  placed(inOrder(content.tables.qirifengshen_task), (row) => row.group).map((row) => ({
    ...row,
    key: `day ${row.id}`,
    goal: goalOf(row.taskId),
    reward: content.tables.task[row.taskId]?.rewards ?? '',
  }));
const ofDay = (group: number): DayTask[] => dayTasks().filter((task) => task.group === group);

const dayPrizes = new Offers<(typeof content.tables.qirifengshen)[number]>(
  ({ id }) => id,
  ({ group, reward }, hero) => ({
    reward,
    isReached: group === TODAY && eventTasks.had(hero, ofDay(group)).length === ofDay(group).length,
  }),
  ({ group }) => group < TODAY,
);
const tellDays = telling(TaskModel, 35, (hero) => ({
  activityId: SEVEN_DAYS,
  activityStartTime: seconds(hero) - (TODAY - 1) * DAY,
  dataList: Array.from({ length: TODAY }, (_, i) => ({
    group: i + 1,
    taskBeanList: ofDay(i + 1).map((task) => ({ cfgId: task.id, taskBean: taskBean(hero, task) })),
  })),
  rewardList: dayPrizes.had(hero, inOrder(content.tables.qirifengshen)).map(({ id }) => id),
}));
pushBoard(dayTasks, tellDays);
on(ActivityModel, 334, (hero) => tellDays(hero));
gives(
  ActivityModel,
  335,
  eventTasks,
  ({ configId }) => ofDay(TODAY).find(({ id }) => id === configId),
  (hero) => tellDays(hero),
);
gives(
  ActivityModel,
  336,
  dayPrizes,
  ({ configId }) => content.tables.qirifengshen[configId],
  (hero) => tellDays(hero),
);
