/*
 * Routes message 32 of TaskModel to `setTaskInfo` of the `qiyutask` store.
 */
import { TaskModel } from '#net/models/TaskModel';
import { Control } from './Control';

/** Elite challenges. */
export class QiYuTaskControl extends Control {
  constructor() {
    super();
    this.pass(TaskModel, 'qiyutask', { 32: 'setTaskInfo' });
  }
}
