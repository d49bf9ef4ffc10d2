/*
 * Declares a task's fields: its goals as a list, its sub-task details possibly absent.
 */
import { optional, records, varInt } from '../fields';

export const task = {
  taskId: varInt,
  state: varInt,
  goalDataList: records({ goalId: varInt, curCount: varInt }),
  subTaskInfo: optional({
    taskType: varInt,
    taskId: varInt,
    goalType: varInt,
    goalId: varInt,
    goalCount: varInt,
  }),
};
