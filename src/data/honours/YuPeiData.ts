/*
 * Holds the day's points, tasks and taken rewards beside the id of the pendant's row, and derives
 * all hints from them on demand. Server messages replace these fields and then notify, so
 * listeners read the new state. The window's hint joins two independent checks: a reward to take,
 * or a pendant that can step up.
 */
import { checkCondition } from '#logic/conditions/check';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { OfficialModel } from '#net/models/OfficialModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { GOAL_012, goalState } from '../shapes/goals';
import { canStep } from '../shapes/steps';

type State = Reply<typeof OfficialModel, 1>;
type Task = NonNullable<State['dailyTaskInfoList'][number]>;
type Reward = (typeof cm.dailyReward)[number];

/** The jade pendant: its level, and the rewards for the day's points. */
export class YuPeiData extends DataBase {
  dailyPoint = 0;
  /** The day's tasks by id. */
  dailydic: Record<number, Task> = {};
  receivedArr: number[] = [];
  cfgId = 0;

  override sendLoginReq(): void {
    OfficialModel.ins().send7();
  }

  initData({ dailyPoint, dailyTaskInfoList, dailyRewardDrawList }: State): void {
    this.dailyPoint = dailyPoint;
    // Tasks are merged by id: one that a later message leaves out stays, while the list of taken
    // rewards is replaced whole.
    for (const task of present(dailyTaskInfoList)) this.dailydic[task.id] = task;
    this.receivedArr = dailyRewardDrawList;
    this.sendNotif(315);
  }

  updateReceived({ rewardDrawList }: Reply<typeof OfficialModel, 3>): void {
    this.receivedArr = rewardDrawList;
    this.sendNotif(316);
  }

  updateCfg(cfgId: number): void {
    this.cfgId = cfgId;
    this.sendNotif(640);
  }

  /** Switches the pendant window's quick mode. */
  setQuick(quick: unknown): void {
    this.sendNotif(641, quick);
  }

  checkReceived(id: number): boolean {
    return this.receivedArr.includes(id);
  }

  getNowLvCfg() {
    return cm.yupeiDic[this.cfgId] ?? cm.yupeiDic[0];
  }

  /** 0 out of reach, 1 can be taken, 2 taken. */
  checkRewardById(id: number): number {
    const reward = cm.dailyReward[id];
    if (!reward || !checkCondition(reward.conditions) || this.dailyPoint < reward.needPoints) return 0;
    // Unmet conditions or points have already returned 0, so the goal counts as reached and only
    // taken or not remains.
    return GOAL_012[goalState(true, this.checkReceived(id))];
  }

  /** The first reward that is not taken, or the last one. */
  getCanGetCfg(): Reward | undefined {
    const rewards = inOrder(cm.dailyReward);
    // Being out of reach also passes: with reward 1 taken and 2 locked, this gives 2, so callers
    // must still check its state.
    return rewards.find(({ id }) => this.checkRewardById(id) <= 1) ?? rewards.at(-1);
  }

  checkHintChoseId(id: number): boolean {
    return cm.dailyReward[id]?.type === 1 && this.checkRewardById(id) === 1;
  }

  checkHint(): boolean {
    return inOrder(cm.dailyReward).some(({ id }) => this.checkHintChoseId(id));
  }

  checkCanUp(): boolean {
    const row = this.getNowLvCfg();
    // A row without a next id is the end, whatever its cost.
    return !!row?.nextId && canStep(row.cost);
  }

  checkAllHint(): boolean {
    return this.checkHint() || this.checkCanUp();
  }
}
