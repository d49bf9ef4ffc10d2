import { checkCondition } from '#logic/conditions/check';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { XiongshouModel } from '#net/models/XiongshouModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Step = NonNullable<(typeof cm.xiongshoutiaozhan)[number][number]>;

const GROUPS = [1, 2, 3, 4];
/** The step that has the group's prize. */
const FINAL = 4;
const BOSS_WINDOW = 549;
const BEASTS = 3;
/** Client settings that remember which groups the player has looked at. */
const SEEN_GROUP = 100;

/** The beast challenge: four groups of steps, each open for a while, with a prize at its end. */
export class XiongShouTiaoZhanData extends DataBase {
  xiongShouInfo?: Reply<typeof XiongshouModel, 3>;
  /** The step that is being fought. */
  cfg?: Step;
  private groups?: Step[][];

  override sendLoginReq(): void {
    XiongshouModel.ins().send1();
    XiongshouModel.ins().send5();
  }

  /** The step whose instance runs: it is known after a lost connection, too. */
  get fought(): Step | undefined {
    return this.arrCfgs.flat().find(({ duplicateid }) => duplicateid === gd.running.cfgId) ?? this.cfg;
  }

  /** The steps of each group; the first group has place 0. */
  get arrCfgs(): Step[][] {
    this.groups ??= inOrder(cm.xiongshoutiaozhan).map((steps) => inOrder(steps));
    return this.groups;
  }

  updateXiongShouInfo(info: Reply<typeof XiongshouModel, 3>): void {
    this.xiongShouInfo = info;
    this.sendNotif(790);
  }

  /** Every step of a group was cleared. */
  checkAll(group: number): boolean {
    return (this.arrCfgs[group - 1] ?? []).every((step) => this.isCleared(step));
  }

  /** Something is still to be fought or claimed. */
  checkListAll(): boolean {
    return GROUPS.some((group) => !this.checkAll(group)) || this.checkItemHide();
  }

  /** The prize of some group can be claimed. */
  checkItemHide(): boolean {
    return GROUPS.some((group) => this.redHint1(group));
  }

  /** The last group has closed, and no prize waits any more. */
  isTimeEnd(): boolean {
    const hasStarted = GROUPS.every((group) => this.startOf(group) > 0);
    return hasStarted && !this.isOpen(GROUPS.length) && !this.checkItemHide();
  }

  /** The group counts as complete: its prize stays after it has closed. */
  isReward(group: number): boolean {
    return present(this.xiongShouInfo?.complete).some(({ key, value }) => key === group && value === 1);
  }

  redHints(): boolean {
    return checkOpenLevel(BOSS_WINDOW, BEASTS) && GROUPS.some((group) => this.redHint(group));
  }

  /** The prize can be claimed, or the group is new. */
  redHint(group: number): boolean {
    const final = this.finalOf(group);
    if (!final) return false;
    if (this.hasPrize(final)) return this.redHint1(group);
    return (
      this.startOf(group) > 0 &&
      gd.kept.getClientSet(SEEN_GROUP + group) === -1 &&
      checkCondition(final.startCondition)
    );
  }

  redHint1(group: number): boolean {
    const final = this.finalOf(group);
    return !!final && this.hasPrize(final) && (this.isOpen(group) || this.isReward(group));
  }

  private finalOf(group: number): Step | undefined {
    return this.arrCfgs[group - 1]?.[FINAL];
  }

  private hasPrize(final: Step): boolean {
    return !!final.victoryReward && this.isCleared(final) && !this.xiongShouInfo?.reward.includes(final.id);
  }

  private isCleared({ duplicateid }: Step): boolean {
    return !!this.xiongShouInfo?.duplicate.includes(duplicateid);
  }

  private startOf(group: number): number {
    return present(this.xiongShouInfo?.startTime).find(({ key }) => key === group)?.value ?? 0;
  }

  private isOpen(group: number): boolean {
    return serverNow() / 1000 - this.startOf(group) < (this.finalOf(group)?.time ?? 0);
  }
}
