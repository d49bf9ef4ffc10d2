import { CallBack3 } from '#logic/CallBack';
import { Global, globalNumber } from '#logic/globals';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { TaskState, TaskType } from '#logic/states';
import { entries, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import { gateTowards } from '#logic/maps/gates';
import { losesByLeaving } from '#logic/maps/leaving';
import { deliverToFindNpc } from '#logic/maps/travel';
import { isInWindow } from '#logic/windows';
import type { Reply } from '#net/defineModel';
import type { TaskModel } from '#net/models/TaskModel';
import { clock } from '#platform/services/Clock';
import { AlertDialog, cm, emIns, gd, guim, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import { AutoFight } from '../world/ArpgInstanceData';
import { hasMetOther, hasSeenPlace, isAhead, isHunt, leadTo, mapOf, nextGoal } from './taskTravel';

type TaskBean = NonNullable<Reply<typeof TaskModel, 1>>;
type SevenDays = Reply<typeof TaskModel, 35>;

/** A task of the player. */
export interface TaskInfo {
  id: number;
  type: number;
  state: number;
  goalDataList: TaskBean['goalDataList'];
}

const QUEST_BOOK = 301;
const WEEK_SECONDS = 604800;
/** So long the hero looks round where a task has led him, before the story goes on; longer while the player is in a window. */
const LOOK = 4000;
/** Windows that the tracker opens for a task's type. */
const PANELS: Record<number, number> = { 1000: 871, 1001: 871, 2: 678, 3: 453 };
/** The row of `global` with the way to the star officer. */
const STAR_OFFICER = 43092;

/** The player's tasks, and his walk for them. */
export class TaskData extends DataBase {
  currentMainTask?: TaskInfo | undefined;
  /** The current task of each type. */
  dailyTaskDic: Record<number, TaskInfo | undefined> = {};
  bossTaskList: TaskInfo[] = [];
  leftAcceptCount = 0;
  leftFreeCount = 0;
  recoveryTimes = 0;
  /** Tasks go on by themselves; until the player stops them. */
  isAutoGoTask = true;
  /** The window that was opened for the last step of a task. */
  workplace = 0;
  /** The hero walks for a task. */
  isIngTaskGo = false;
  h5TaskTouchbol = true;
  /** Chapters that the quest book shows unfolded. */
  unfoldDic: Record<number, boolean> = {};
  /** The task that the quest book shows. */
  selectId = 0;
  qiriFengShen?: SevenDays;
  private trials: TaskInfo[] = [];
  private walkingFor?: TaskInfo;
  /** Somebody whom the hero was to meet talks to him: the player reads that before he goes on. */
  private listens = false;
  private isNewHere = false;
  /** Something else has called the hero away from the story: he takes it up again afterwards. */
  private isCalledAway = false;
  /** The hero has fallen since he last set out for the story: the player decides whether he tries that again. */
  hasFallen = false;
  private endLook: (() => void) | undefined;
  /** Another map to which the hero goes on foot, and what for. */
  private onFoot: { mapId: number; purpose: () => void } | undefined;

  setAllTaskInfo({ mainTaskData, otherTaskDataList }: Reply<typeof TaskModel, 3>): void {
    this.currentMainTask = mainTaskData && infoOf(mainTaskData);
    this.dailyTaskDic = {};
    for (const { taskType, taskDataBean } of present(otherTaskDataList)) {
      if (taskDataBean) this.dailyTaskDic[taskType] = infoOf(taskDataBean, taskType);
    }
    this.tellList();
    guim?.calc20AchiGuide();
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
    // Who has just taken the story up has no other task in mind.
    if (isMain && task.state === TaskState.Accepted && (isNew || before?.state !== task.state))
      this.walkingFor = undefined;
    if (isMain && before && !isNew) {
      this.listens ||= hasMetOther(before, task);
      this.isNewHere ||= hasSeenPlace(before, task);
    }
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
  updateChuMoTaskInfo({ taskBean }: Reply<typeof TaskModel, 16>): void {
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

  private tellList(): void {
    this.sendNotif(Notif.TASKS);
    gd.angler.checkTxdyHint();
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

  /** Leads the hero to a task, when its row wants that or the player does. */
  transForTask(task: TaskInfo, force = false): void {
    if (force || cm.task[task.id]?.nofly) this.gotask(task);
  }

  /** The story has come further: the hero goes on by himself, but neither out of a fight nor without what it has left. */
  goOn(): void {
    const leave = () => this.currentMainTask && this.gotask(this.currentMainTask);
    const { currentMainTask: next } = this;
    // Whoever gives the next task would only send him away.
    if (!this.isAutoGoTask || this.listens || this.isOnErrand || (next && isAhead(next))) return;
    if (this.isNewHere || losesByLeaving()) {
      this.isNewHere = false;
      const { curMapId } = gd.map;
      // Who has left for another wild place or is on his way has plans there; a safe one is where he came out.
      const isStillCalled = (): boolean =>
        !isDead() &&
        (curMapId === gd.map.curMapId || !!gd.map.config.safe) &&
        (this.isIngTaskGo || gd.arpgInst.autoFightType !== AutoFight.WALK);
      const go = (): void => {
        this.isNewHere = isInWindow();
        if (isStillCalled()) this.goOn();
      };
      this.endLook = clock.after(LOOK, go, this);
      return;
    }
    const ai = emIns.firstPlayer?._entityAI;
    if (ai) ai.thenLeave(leave);
    else leave();
  }

  /** The player has closed what he was told. */
  heardOut(): void {
    if (!this.listens) return;
    this.listens = false;
    this.goOn();
  }

  /** Goes to another map from gate to gate, and does there what he came for. Says whether gates lead there. */
  walkTo(mapId: number, purpose: () => void): boolean {
    const { curMapId } = gd.map;
    const gate = gateTowards(curMapId, mapId);
    if (!gate) return false;
    gd.arpgInst.setAutoFight(AutoFight.MANUAL);
    this.onFoot = { mapId, purpose };
    gd.map.gotoStagePoint(gate.x, gate.y, curMapId);
    return true;
  }

  /** The player has other plans than the way on foot. */
  endWalk(): void {
    this.onFoot = undefined;
    this.endLook?.();
  }

  /** The hero leaves for a boss, or for a place from which he will come out again. */
  callAway(): void {
    const { currentMainTask: story } = this;
    if (!story || story !== this.pursued || gd.arpgInst.autoFightType === AutoFight.MANUAL) return;
    this.isCalledAway ||= isHunt(story) && mapOf(story) === gd.map.curMapId;
  }

  /** The hero stands on a new map: a way on foot goes on, and once he has come out the story from which he was called away. */
  arrived(): void {
    const way = this.onFoot;
    this.onFoot = undefined;
    if (way && (way.mapId === gd.map.curMapId || !this.walkTo(way.mapId, way.purpose))) way.purpose();
    const { currentMainTask: story } = this;
    if (gd.map.config.safe || (story && mapOf(story) === gd.map.curMapId)) this.comeBack();
  }

  /** What has called the hero away is over: he looks round, and takes up the story again. */
  comeBack(): void {
    if (!this.isCalledAway) return;
    this.isCalledAway = false;
    this.lookRound();
  }

  /** The player sees where his hero is before the story goes on. */
  private lookRound(): void {
    this.isNewHere = true;
    this.goOn();
  }

  /** The page is new, and the hero where he was: who was at work takes it up at once. How a story begins the guide shows. */
  begin(): void {
    const { currentMainTask: story } = this;
    const isBegun = story && (story.state !== TaskState.NotAccepted || !!cm.task[story.id]?.prev);
    if (!isBegun || isDead() || gd.arpgInst.autoFightType !== AutoFight.MANUAL) return;
    if (isHunt(story) && mapOf(story) === gd.map.curMapId) return this.gotask(story);
    if (gd.map.config.mapquit) {
      // He has come to such a place to fight, and would only be struck there.
      this.isCalledAway = true;
      return gd.arpgInst.setAutoFight(AutoFight.FIGHT);
    }
    this.isNewHere = true;
    this.sendNotif(323, story);
  }

  /** What the player has sent him for besides the story he does to its end. */
  private get isOnErrand(): boolean {
    const { autoFightType } = gd.arpgInst;
    return (
      autoFightType === AutoFight.ESCORT ||
      (autoFightType === AutoFight.FIGHT && this.pursued !== this.currentMainTask)
    );
  }

  /** The hero fights on until he is strong enough for the story. */
  get waitsForLevel(): boolean {
    const { currentMainTask: story } = this;
    return !!story && isAhead(story) && gd.arpgInst.autoFightType === AutoFight.FIGHT;
  }

  /** What the hero did besides is over: he takes up the story again. */
  endErrand(): void {
    if (!this.hasFallen) this.lookRound();
  }

  /** The hero has a hand free: when a part of his errand is done he goes on with the next one on this map, or it is over. */
  checkErrand(): void {
    const { walkingFor: errand } = this;
    if (!errand || errand.type === TaskType.Main) return;
    const now = this.openTask(errand.id);
    if (now && nextGoal(now) === nextGoal(errand)) return;
    this.walkingFor = undefined;
    if (now && mapOf(now) === gd.map.curMapId) this.setOut(now);
    else this.endErrand();
  }

  /** Heads for a task. Whatever the hero does goes on until the player agrees to leave it. */
  gotask(task: TaskInfo): void {
    const goal = mapOf(task);
    if (!goal || goal === gd.map.curMapId) this.setOut(task);
    else gd.map.leaveFor(() => this.setOut(task));
  }

  private setOut(task: TaskInfo): void {
    this.endWalk();
    this.listens = this.isCalledAway = false;
    this.walkingFor = task;
    if (task.type === TaskType.Main) this.hasFallen = false;
    if (task.state === TaskState.Accepted) uim.hide(QUEST_BOOK);
    leadTo(task);
  }

  /** The hero is where a task leads: what it wants hunted or gathered there he does by himself. */
  hunt(taskId: number): void {
    const task = this.openTask(taskId);
    if (!task || !isHunt(task)) return;
    this.walkingFor = task;
    gd.arpgInst.setAutoFight(AutoFight.FIGHT);
  }

  /** A task besides the main one that the hero has accepted, from whatever board. */
  private openTask(taskId: number): TaskInfo | undefined {
    const days = present(this.getCurQiRiFengShen()?.taskBeanList);
    const elites = gd.qiyutask.getTaskList();
    return [
      ...Object.values(this.dailyTaskDic),
      ...this.bossTaskList,
      ...this.trials,
      ...present(days.map(({ taskBean }) => taskBean)).map((bean) => infoOf(bean)),
      ...elites.map((elite) => ({ ...elite, id: elite.taskId, type: TaskType.QiYu })),
    ].find((task) => task?.id === taskId && task.state === TaskState.Accepted);
  }

  /** The server has put the hero elsewhere: if he is on his way to a task, that starts anew. */
  checkChangePos(_position?: unknown): void {
    const isUnderWay = this.isIngTaskGo && gd.arpgInst.autoFightType === AutoFight.WALK;
    if (isUnderWay && this.walkingFor) leadTo(this.walkingFor);
  }

  /** The task that the hero is after: the one that he was last sent to, as long as he can hunt for it, else the story's. */
  get pursued(): TaskInfo | undefined {
    const sentTo = this.walkingFor && this.openTask(this.walkingFor.id);
    return sentTo && isHunt(sentTo) ? sentTo : this.currentMainTask;
  }

  /** Opens the window that belongs to a task of the tracker. Says whether there is one. */
  showpanel(task: TaskInfo): boolean {
    const panel = PANELS[task.type];
    return !!panel && !!uim.show(panel, { data: cm.task[task.id], args: [] });
  }

  /** Asks whether to go to the star officer. */
  showXingGuanTip(): ReturnType<typeof AlertDialog.showAlert> {
    const answer = new CallBack3((given) => {
      if (given === AlertDialog.AGREE) deliverToFindNpc(globalNumber(STAR_OFFICER));
    });
    return AlertDialog.showAlert(Lang.getId(2766), '', ['取消', '确定'], answer);
  }
}

const isDead = (): boolean => !!emIns.firstPlayer?.playerObject?.isDead;

function infoOf(bean: TaskBean, type = cm.task[bean.taskId]?.type ?? 0): TaskInfo {
  return { id: bean.taskId, type, state: bean.state, goalDataList: bean.goalDataList };
}
