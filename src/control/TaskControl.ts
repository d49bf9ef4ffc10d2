/*
 * Hands the replies of TaskModel, by their numbers, to three data objects: task, linglongtouziData
 * and feasts. Reply 1 has a handler of its own that calls gd.task.UpdateTaskProcess, and
 * guaji.checkGuajiOpen is registered to run after that same reply.
 */
import { TaskModel } from '#net/models/TaskModel';
import { gd } from '#registry';
import { Control } from './Control';

/** Tasks, and the activities that are made of them. */
export class TaskControl extends Control {
  constructor() {
    super();
    this.pass(TaskModel, 'task', {
      3: 'setAllTaskInfo',
      5: 'dailyTaskUpdate',
      7: 'updateBossTaskInfo',
      16: 'updateChuMoTaskInfo',
      18: 'updateRecoverytimes',
      27: 'deleteDailyTask',
      34: 'updateZhiZunShiLianInfo',
      35: 'updateQiRiFengShen',
    });
    this.pass(TaskModel, 'linglongtouziData', { 29: 'refreshData' });
    this.pass(TaskModel, 'feasts', { 33: 'updateXianshijingxiInfo' });
    this.on(TaskModel, { 1: (task) => gd.task.UpdateTaskProcess(task) });
    this.after(TaskModel, [1], ({ guaji }) => guaji.checkGuajiOpen());
  }
}
