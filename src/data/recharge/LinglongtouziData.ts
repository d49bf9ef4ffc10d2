import type { RowOf } from '#config/tables';
import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { toPay } from '#logic/host/pay';
import { present } from '#logic/lists';
import { groupBy, inOrder, rowsBy, rowsWith } from '#logic/rows';
import { TaskState } from '#logic/states';
import { numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { ActivityModel } from '#net/models/ActivityModel';
import type { TaskModel } from '#net/models/TaskModel';
import { cm, gd, ncm } from '#registry';
import { DataBase } from '../DataBase';
import { goalState, READY_FIRST } from '../shapes/goals';

type Row = RowOf<'linglongtouzi'>;
type Message = Reply<typeof TaskModel, 29>;
type Task = NonNullable<Message['taskBean'][number]>;
type Claimed = Record<number, boolean | undefined>;

interface TowerFund {
  actid: number;
  /** The round that the player is in. */
  lun: number;
  buy: boolean;
  hide: boolean;
  rewardMap: Claimed;
  freeRewardMap: Claimed;
  taskBeanMap: Record<number, Task | undefined>;
  /** The rounds bought: value 1. */
  seniorList: Message['seniorList'];
}

const states = READY_FIRST;
const RECHARGES = 43237;
/** The number of the player that tells that the tower page was opened. */
const SEEN = 6;

const setOf = (ids: readonly number[]): Claimed => Object.fromEntries(ids.map((id) => [id, true]));

/** Tower funds: each floor reached gives a reward, and a second one to who has bought the round. */
export class LinglongtouziData extends DataBase {
  datas: Record<number, TowerFund | undefined> = {};

  override sendLoginReq(): void {
    ActivityModel.ins().send277();
  }

  refreshData(message: Message): void {
    const { activityId } = message;
    this.datas[activityId] = {
      actid: activityId,
      lun: message.round,
      buy: message.senior,
      hide: message.hide,
      rewardMap: setOf(message.rewardList),
      freeRewardMap: setOf(message.freeRewardList),
      taskBeanMap: Object.fromEntries(present(message.taskBean).map((task) => [task.taskId, task])),
      seniorList: message.seniorList,
    };
    const row = cm.activitys[activityId];
    if (row) gd.activityDots.checkActHintById(row.showType);
    this.sendNotif(765);
  }

  getDataByActid(activityId: number): TowerFund {
    return (
      this.datas[activityId] ?? {
        actid: activityId,
        lun: 1,
        buy: false,
        hide: false,
        rewardMap: {},
        freeRewardMap: {},
        taskBeanMap: {},
        seniorList: [],
      }
    );
  }

  /** The rows by activity and round, each round in the order of its tasks. */
  get fmtConfig(): Record<number, Record<number, readonly Row[]> | undefined> {
    const rounds = (rows: readonly Row[]) =>
      Object.fromEntries(
        groupBy(
          [...rows].sort((a, b) => a.task - b.task),
          (row) => row.rounds,
        ),
      );
    return Object.fromEntries(
      [...rowsBy(cm.linglongtouzi, 'activityId')].map(([id, rows]) => [id, rounds(rows)]),
    );
  }

  /** What buys a round; without one, the round that the player is in. */
  getRecharge(activityId: number, round = 0): RowOf<'recharge'> | undefined {
    const recharges = cm.global[RECHARGES]?.value;
    if (!recharges) {
      ncm.err(`没有globa配置${RECHARGES}`);
      return undefined;
    }
    return cm.recharge[numberAt(recharges, round || this.getDataByActid(activityId).lun)];
  }

  sendBuy(rechargeId: number): void {
    toPay(rechargeId);
  }

  sendReward(id: number, paid: boolean): void {
    ActivityModel.ins().send278(id, Number(paid));
  }

  isMaxLun(activityId: number): boolean {
    return this.getDataByActid(activityId).lun > Object.keys(this.fmtConfig[activityId] ?? {}).length;
  }

  getTask(activityId: number, taskId: number): Task | undefined {
    return this.getDataByActid(activityId).taskBeanMap[taskId];
  }

  getTaskState({ activityId, task }: Row): number {
    if (this.isMaxLun(activityId)) return TaskState.Committed;
    return this.getTask(activityId, task)?.state ?? TaskState.NotAccepted;
  }

  isBuy({ id }: { id: number }, round = 0): boolean {
    return present(this.getDataByActid(id).seniorList).some(({ key, value }) => key === round && value === 1);
  }

  /** Whether something of a row can be claimed (0), is ahead (1), or all is claimed (2). */
  checkHintState({ id, activityId, rounds, task }: Row): number {
    const fund = this.getDataByActid(activityId);
    const isClaimed =
      !!fund.freeRewardMap[id] && (!!fund.rewardMap[id] || !this.isBuy({ id: activityId }, rounds));
    return states[goalState(fund.taskBeanMap[task]?.state === TaskState.Finish, isClaimed)];
  }

  checkHint({ id }: ActivityRow, round = 0): boolean {
    return rowsWith(cm.linglongtouzi, 'activityId', id).some(
      (row) => (!round || row.rounds === round) && this.checkHintState(row) === states.ready,
    );
  }

  /** A bought round before (direction 0) or after (1) the shown one has something to claim. */
  checkArrowHint(activity: ActivityRow, round: number, direction: number): boolean {
    return present(this.getDataByActid(activity.id).seniorList).some(
      ({ key }) => (direction === 0 ? key < round : key > round) && this.checkHint(activity, key),
    );
  }

  /** Something is still to be had. */
  checkCloseReward({ id, conditions }: ActivityRow): boolean {
    const { rewardMap, freeRewardMap } = this.getDataByActid(id);
    return (
      checkCondition(conditions) &&
      rowsWith(cm.linglongtouzi, 'activityId', id).some((row) => !rewardMap[row.id] || !freeRewardMap[row.id])
    );
  }

  /** The plans were never looked at. */
  get isUnseen(): boolean {
    return gd.kept.getClientSet(SEEN) === -1;
  }

  /** That of a tower, or of any, has something to claim. */
  getRedPoint(tower?: number): boolean {
    return inOrder(cm.linglongtouzi).some(
      (row) => (!tower || row.type === tower) && this.checkHintState(row) === states.ready,
    );
  }

  /** The reward of the day waits in a tower, or one of its investment plan. */
  rewardWaits(tower: number): boolean {
    return gd.tongtianroad.getlltzisReceive(tower) || this.getRedPoint(tower);
  }

  getTouZiCfg(type: number): Row | undefined {
    return rowsWith(cm.linglongtouzi, 'type', type)[0];
  }
}
