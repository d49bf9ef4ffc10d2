import { Global } from '#logic/globals';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { GoalAim, TaskState, TaskType } from '#logic/states';
import { entries, lists, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import type { TaskModel } from '#net/models/TaskModel';
import { cm, gd, guim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { nextGoal } from './taskTravel';

type TaskBean = NonNullable<Reply<typeof TaskModel, 1>>;
type SevenDays = Reply<typeof TaskModel, 35>;

/** A task of the player. */
export interface TaskInfo {
  id: number;
  type: number;
  state: number;
  goalDataList: TaskBean['goalDataList'];
  /** The goal that the player has chosen: as long as it is open it comes before the others. */
  chosenGoal?: number | undefined;
}

const WEEK_SECONDS = 604800;

const itemsToBring = (taskId: number): number[] =>
  numbers(cm.task[taskId]?.goals, '&').flatMap((goalId) => {
    const { aim, param } = cm.goals[goalId] ?? {};
    return aim === GoalAim.HOLD ? numbers(param) : [];
  });

/** What the player has to do, and how far he is. */
export class TaskData extends DataBase {
  currentMainTask?: TaskInfo | undefined;
  /** The current task of each type. */
  dailyTaskDic: Record<number, TaskInfo | undefined> = {};
  bossTaskList: TaskInfo[] = [];
  leftAcceptCount = 0;
  /** Demon hunts that today still pays for. */
  huntsLeft = 0;
  leftFreeCount = 0;
  recoveryTimes = 0;
  qiriFengShen?: SevenDays;
  private trials: TaskInfo[] = [];
  /** What the tasks of the hero, and the later ones of the story, have him bring. */
  private toBring = { tasks: '', items: new Set<number>() };

  /** Chapters that the quest book shows unfolded. */
  unfoldDic: Record<number, boolean> = {};
  /** The task that the quest book shows. */
  selectId = 0;

  setAllTaskInfo({ mainTaskData, otherTaskDataList }: Reply<typeof TaskModel, 3>): void {
    this.currentMainTask = mainTaskData && infoOf(mainTaskData);
    this.dailyTaskDic = {};
    for (const { taskType, taskDataBean } of present(otherTaskDataList)) {
      if (taskDataBean) this.dailyTaskDic[taskType] = infoOf(taskDataBean, taskType);
    }
    this.tellList();
    withAll(() => guim?.calc20AchiGuide());
  }

  /** A task is new or has come further. */
  UpdateTaskProcess(bean: Reply<typeof TaskModel, 1>): void {
    if (!bean) return;
    const task = infoOf(bean);
    const isMain = task.type === TaskType.Main;
    const before = isMain ? this.currentMainTask : this.dailyTaskDic[task.type];
    if (isMain) this.currentMainTask = task;
    else this.dailyTaskDic[task.type] = task;
    const isNew = before?.id !== task.id;
    if (!isNew) task.chosenGoal = before.chosenGoal;
    if (isMain) gd.questing.storyMoved(task, before);
    else gd.questing.errandMoved(task);
    if (task.type === TaskType.MainUiTask) this.sendNotif(Notif.BOOK_TASK, task);
    this.sendNotif(Notif.TASK, task);
    if (isMain) {
      const goesOn = before?.state === task.state && nextGoal(before) === nextGoal(task);
      if (isNew || !goesOn) this.sendNotif(323, task);
      this.sendNotif(Notif.MAIN_TASK, task);
    } else if (isNew) this.sendNotif(325, task);
    this.tellList();
  }

  dailyTaskUpdate({ taskType, state }: Reply<typeof TaskModel, 5>): void {
    const task = this.dailyTaskDic[taskType];
    if (task) task.state = state;
    this.tellList();
  }

  deleteDailyTask(taskId: number): void {
    const gone = Object.values(this.dailyTaskDic).find((task) => task?.id === taskId);
    if (gone) delete this.dailyTaskDic[gone.type];
    this.tellList();
  }

  updateBossTaskInfo(message: Reply<typeof TaskModel, 7>): void {
    this.bossTaskList = present(message.taskList).map((bean) => infoOf(bean));
    this.leftAcceptCount = message.leftAcceptCount;
    this.leftFreeCount = message.leftFreeRefreshCount;
    this.sendNotif(Notif.TASKS);
    this.sendNotif(656);
  }

  /** The demon hunt. */
  updateChuMoTaskInfo({ taskBean, leftAcceptCount }: Reply<typeof TaskModel, 16>): void {
    this.huntsLeft = leftAcceptCount;
    if (taskBean) {
      const task = infoOf(taskBean, TaskType.ChuMo);
      this.dailyTaskDic[TaskType.ChuMo] = task;
      this.sendNotif(Notif.TASK, task);
    }
    this.sendNotif(326);
  }

  updateRecoverytimes(times: number): void {
    this.recoveryTimes = times;
    this.sendNotif(328, times);
  }

  /** Whether a task waits for the hero to bring a monster down. */
  wants(
    monsterId: number,
    tasks: (TaskInfo | undefined)[] = [this.currentMainTask, ...Object.values(this.dailyTaskDic)],
  ): boolean {
    return tasks.some((task) => {
      const goal = task?.state === TaskState.Accepted ? cm.goals[nextGoal(task) ?? 0] : undefined;
      return goal?.aim === GoalAim.KILL && lists(goal.param, monsterId);
    });
  }

  /** Whether the hero has to bring an item: for a task that he has, or later in the story. */
  asksFor(itemId: number): boolean {
    const running = [this.currentMainTask, ...Object.values(this.dailyTaskDic)].map((task) => task?.id ?? 0);
    const tasks = running.join();
    if (this.toBring.tasks !== tasks) {
      const [main = 0, ...taskIds] = running;
      for (let id = main; id > 0; id = cm.task[id]?.next ?? 0) taskIds.push(id);
      this.toBring = { tasks, items: new Set(taskIds.flatMap(itemsToBring)) };
    }
    return this.toBring.items.has(itemId);
  }

  private tellList(): void {
    this.sendNotif(Notif.TASKS);
    withAll(({ rewardDots }) => rewardDots.checkTxdyHint());
  }

  /** The level of the main task's row. */
  getNowLevel(): number {
    return cm.task[this.currentMainTask?.id ?? 0]?.level ?? 0;
  }

  /** How many goals of a main-line task are reached; tasks before the current one are done. */
  getMainUiTaskProgress(taskId: number): { finish: number; total: number } {
    const row = cm.task[cm.task[taskId]?.tab || taskId];
    const total = entries(row?.goals).length;
    const current = this.dailyTaskDic[TaskType.MainUiTask];
    if (!current || taskId > current.id) return { finish: 0, total };
    if (taskId < current.id) return { finish: total, total };
    const reached = present(current.goalDataList).filter(
      ({ goalId, curCount }) => curCount >= (cm.goals[goalId]?.count ?? 1),
    );
    return { finish: reached.length, total };
  }

  /** Who has left his guild can't claim what he did for it. */
  private isRewardOpen(setting: number): boolean {
    return (
      gd.union.haveUnion &&
      numbers(cm.global[setting]?.value).some((taskId) => {
        const task = this.dailyTaskDic[cm.task[taskId]?.type ?? 0];
        return task?.id === taskId && task.state === TaskState.Finish;
      })
    );
  }

  getUnionTaskRed(): boolean {
    return this.isRewardOpen(Global.GUILD_TASKS);
  }

  getXingGuanTaskRed(): boolean {
    return this.isRewardOpen(Global.STAR_TASKS);
  }

  /** A task of the guild, of either kind, waits for its reward. */
  hasGuildReward(): boolean {
    return this.getUnionTaskRed() || this.getXingGuanTaskRed();
  }

  updateZhiZunShiLianInfo({ taskList }: Reply<typeof TaskModel, 34>): void {
    this.trials = present(taskList).map((bean) => infoOf(bean));
    this.sendNotif(806);
  }

  /** A supreme trial, and whether one can be claimed. */
  getZhiZunShiLianInfoById(taskId: number) {
    const trial = this.trials.find(({ id }) => id === taskId);
    return trial && { ...trial, taskId };
  }

  /** A task on the board of an activity is done and waits for its reward. */
  zhiZunShiLianRed(activityId: number): boolean {
    const board = inOrder(cm.shilianrenwu).flatMap((rows) =>
      rows.filter((row) => row.activityId === activityId),
    );
    return this.trials.some(
      ({ id, state }) => state === TaskState.Finish && board.some((row) => row.taskid === id),
    );
  }

  updateQiRiFengShen(message: SevenDays): void {
    this.qiriFengShen = message;
    this.sendNotif(829);
  }

  /** The latest day of the seven-day event. */
  getCurQiRiFengShen() {
    return present(this.qiriFengShen?.dataList).reduce<
      NonNullable<SevenDays['dataList'][number]> | undefined
    >((latest, day) => (!latest || day.group > latest.group ? day : latest), undefined);
  }

  getQiRiFengShenOpen(): boolean {
    const start = this.qiriFengShen?.activityStartTime;
    return start !== undefined && serverNow() / 1000 - start <= WEEK_SECONDS;
  }

  qiRiFengShenRedHint(): boolean {
    const day = this.getCurQiRiFengShen();
    if (!day || !this.getQiRiFengShenOpen()) return false;
    const states = present(day.taskBeanList).map(({ taskBean }) => taskBean?.state);
    if (states.includes(TaskState.Finish)) return true;
    const isClaimed = this.qiriFengShen?.rewardList.includes(day.group);
    return !isClaimed && states.length > 0 && states.every((state) => state === TaskState.Committed);
  }

  /** A task besides the main one that the hero has accepted, from whatever board. */
  openTask(taskId: number): TaskInfo | undefined {
    const days = present(this.getCurQiRiFengShen()?.taskBeanList);
    return [
      ...Object.values(this.dailyTaskDic),
      ...this.bossTaskList,
      ...this.trials,
      ...present(days.map(({ taskBean }) => taskBean)).map((bean) => infoOf(bean)),
      ...gd.qiyutask.getTaken(),
    ].find((task) => task?.id === taskId && task.state === TaskState.Accepted);
  }
}

function infoOf(bean: TaskBean, type = cm.task[bean.taskId]?.type ?? 0): TaskInfo {
  return { id: bean.taskId, type, state: bean.state, goalDataList: bean.goalDataList };
}
