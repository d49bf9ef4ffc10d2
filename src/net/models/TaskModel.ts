import { defineModel, f } from '../defineModel';
import { boolean, list, optional, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';
import { task } from '../records/task';

const taskList = { taskList: records(task), leftAcceptCount: varInt, leftFreeRefreshCount: varInt };

/** Where a hero with a task flies: to a goal, or to who takes the task back or gives it. */
export const TaskFlight = { GOAL: 0, TAKER: 1, GIVER: 2 } as const;

export const TaskModel = defineModel('TaskModel', 102, {
  requests: {
    2: [f('taskId', varInt), f('multiple', varInt)],
    // Flies to a goal (kind 0), to who takes the task back (1) or to who gives it (2).
    4: [f('id', varInt), f('kind', varInt), f('taskId', varInt)],
    6: [f('taskType', varInt)],
    8: [f('taskId', varInt)],
    10: [f('type', varInt)],
    11: [f('taskId', varInt)],
    30: [],
    31: [],
  },
  journeys: [4],
  replies: {
    1: optional(task),
    3: {
      mainTaskData: optional(task),
      otherTaskDataList: records({ taskType: varInt, taskDataBean: optional(task) }),
    },
    5: { taskType: varInt, state: varInt },
    7: taskList,
    14: { taskBean: optional(task), leftAcceptCount: varInt, giveUpCounts: varInt },
    15: records(task),
    16: { taskBean: optional(task), leftAcceptCount: varInt },
    18: varInt,
    26: taskList,
    // The daily task that is gone.
    27: varInt,
    28: records(task),
    29: {
      activityId: varInt,
      senior: boolean,
      freeRewardList: list(varInt),
      rewardList: list(varInt),
      taskBean: records(task),
      round: varInt,
      hide: boolean,
      seniorList: records(keyValue),
    },
    32: {
      taskList: records(task),
      taskIdList: records(keyValue),
      count: varInt,
      submitCount: varInt,
    },
    33: {
      activityId: varInt,
      group: varInt,
      beanList: records(task),
      startTime: varInt,
      rewardList: list(varInt),
    },
    34: { activityId: varInt, taskList: records(task) },
    35: {
      activityId: varInt,
      activityStartTime: varInt,
      dataList: records({
        group: varInt,
        taskBeanList: records({ cfgId: varInt, taskBean: optional(task) }),
      }),
      rewardList: list(varInt),
    },
  },
});
