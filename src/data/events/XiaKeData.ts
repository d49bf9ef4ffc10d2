/*
 * Combines the level and claimed rewards from the server with the configured layers and the
 * player's daily tasks. From these it derives the state of each reward, the order of the lists and
 * the red dots. Nothing derived is stored, so a new reply or task change shows at the next call.
 */
import type { RowOf } from '#config/tables';
import { type ActivityRow, isOpen } from '#logic/activities/running';
import { inOrder, rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import type { Reply } from '#net/defineModel';
import type { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { TaskInfo } from '../tasks/TaskData';
import { DataBase } from '../DataBase';
import { GOAL_012, goalState } from '../shapes/goals';

type State = Reply<typeof ActivityModel, 190>;
type Hero = RowOf<'xiakeConfig'>;
type HeroTask = RowOf<'xiaketaskConfig'>[number];

const ACTIVITY_TYPE = 2008;
const ACTIVITY = 108;

/** The hero road: tasks fill it, and each layer reached has a reward. */
export class XiaKeData extends DataBase {
  xiakeRewardData?: State;
  /** Tasks that are about recharging. */
  readonly TASK_CHONGZHI = [500, 501, 502, 503];

  updatexiakeReward(state: State): void {
    this.xiakeRewardData = state;
    this.sendNotif(616);
  }

  getNowLv(): number {
    return this.xiakeRewardData?.level ?? 0;
  }

  getProgress(): number {
    return this.xiakeRewardData?.count ?? 0;
  }

  private atLayer(layer: number): Hero | null {
    // Null when no row has the layer, which is how getNextXiake answers once the last layer is
    // reached.
    return rowsWith(cm.xiakeConfig, 'layer', layer)[0] ?? null;
  }

  getNowXiake(): Hero | null {
    return this.atLayer(this.getNowLv());
  }

  getNextXiake(): Hero | null {
    return this.atLayer(this.getNowLv() + 1);
  }

  getTaskCfg(id: number): RowOf<'task'> | undefined {
    return cm.task[id];
  }

  /** 0 not reached, 1 to be claimed, 2 claimed. */
  canReward(id: number): number {
    const layer = cm.xiakeConfig[id]?.layer;
    // Before the first reply nothing counts as reached, not even a layer 0. At level 3, an
    // unclaimed reward of layer 3 gives 1 and one of layer 4 gives 0.
    const isReached = !!this.xiakeRewardData && layer !== undefined && this.getNowLv() >= layer;
    return GOAL_012[goalState(isReached, !!this.xiakeRewardData?.receiveRec.includes(id))];
  }

  /** What can be claimed first, what is claimed last. */
  getXiakeList(): Hero[] {
    // Maps state 1 to rank 0, state 0 to rank 1 and state 2 to rank 2, so states 2, 0, 1 are
    // listed as 1, 0, 2. Equal ranks go by the lower layer.
    const rank = ({ id }: Hero) => ({ 0: 1, 1: 0, 2: 2 })[this.canReward(id)] ?? 1;
    return inOrder(cm.xiakeConfig).sort((a, b) => rank(a) - rank(b) || a.layer - b.layer);
  }

  getActivityData(): ActivityRow | undefined {
    const rows = rowsWith(cm.activitys, 'activityType', ACTIVITY_TYPE);
    // Prefers a row that is open now and falls back to the fixed activity, so a result does not
    // prove that the activity is running; checkTime tells that.
    return rows.length > 0 ? (rows.find((row) => this.checkTime(row)) ?? cm.activitys[ACTIVITY]) : undefined;
  }

  checkTime(row: ActivityRow | undefined): boolean {
    return isOpen(row);
  }

  /** The groups of tasks, each with its first row. */
  getxiakeTaskCfgs(): { cfg: HeroTask; group: number }[] {
    return inOrder(cm.xiaketaskConfig).flatMap(([cfg]) => (cfg ? { cfg, group: cfg.group } : []));
  }

  /** A group's tasks that the player has: the furthest first, those handed in last. */
  getTaskByType(group: number): { cfg: HeroTask; info: TaskInfo }[] {
    // Committed gets -1 whatever its own number is, because the sort is descending and would
    // otherwise place it by that number.
    const rank = ({ info }: { info: TaskInfo }) => (info.state === TaskState.Committed ? -1 : info.state);
    return this.tasksOf(group).sort((a, b) => rank(b) - rank(a));
  }

  private tasksOf(group: number): { cfg: HeroTask; info: TaskInfo }[] {
    return (cm.xiaketaskConfig[group] ?? []).flatMap((cfg) => {
      // The player's tasks are looked up by type, one for each type. The id must match too, or a
      // row would be shown with the progress of another task of the same type.
      const info = gd.task.dailyTaskDic[cm.task[cfg.taskId]?.type ?? 0];
      return info?.id === cfg.taskId ? { cfg, info } : [];
    });
  }

  checkRedByGroup(group: number): boolean {
    return this.tasksOf(group).some(({ info }) => info.state === TaskState.Finish);
  }

  checkRewardRed(): boolean {
    return inOrder(cm.xiakeConfig).some(({ id }) => this.canReward(id) === GOAL_012.ready);
  }

  checkTaskAndReward(): boolean {
    // Object.keys gives strings, hence the conversion before the group is looked up.
    return (
      this.checkRewardRed() ||
      Object.keys(cm.xiaketaskConfig).some((group) => this.checkRedByGroup(Number(group)))
    );
  }
}
