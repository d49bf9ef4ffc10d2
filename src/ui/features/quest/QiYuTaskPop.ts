/*
 * Lists the elite challenges and lets the player refresh, take, pursue, finish and collect them.
 * The panel sends its two requests once, when it is created, and each draw reads the lists, counts
 * and prices afresh from gd and cm. Taps change no task state here: they send a request through
 * TaskModel, open another window or show a notice. Refreshing and finishing at once send directly
 * with a ticket or a privilege, and otherwise go through offer, which puts the price to the player
 * first. A finished task hands its row to the prize window, which shows this window again when it
 * closes.
 */
import { pursue } from '#data/tasks/dailyTasks';
import type { EliteTask } from '#data/tasks/QiYuTaskData';
import { checkCondition } from '#logic/conditions/check';
import { EliteRule, globalNumber, ElitePrivilege } from '#logic/globals';
import { nameOf } from '#logic/items';
import { TaskState } from '#logic/states';
import { fields } from '#logic/text/joined';
import { TaskModel } from '#net/models/TaskModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm, uim } from '#registry';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { UIData } from '#ui/framework/UIData';
import { askToPay } from '#ui/units/common/ask';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';
import { askPrivileges, hasPrivilege, holdsTicket, priceOf } from './eliteRules';

/**
 * Window ids for uim. ELITE has to agree with the constant in QiYuTaskPrizeGetPop, since one side
 * hides the window and the other brings it back.
 */
const [ELITE, PRIZE, PRIVILEGES] = [435, 436, 397];
const RULES = 3306;

/** Asks whether to pay, unless nothing has to be paid. */
function offer(setting: number, purpose: string, run: () => void): void {
  // A setting without a price gives undefined here, and then the action runs at once without a
  // question. The zeros below only keep the destructuring valid in that case.
  const price = priceOf(setting);
  const { itemId = 0, count = 0 } = price ?? {};
  if (price) askToPay(`${itemId}#${count}`, `是否花费${count}${nameOf(itemId)}${purpose}?`, run);
  else run();
}

/**
 * Gives an empty string when the setting has no price, which draw filters out. With a price of 10
 * 灵符 and the act 刷新 it gives 刷新10灵符, or 刷新免费 once the privilege is held.
 */
function priceText(act: string, setting: number, privilege: number): string {
  const price = priceOf(setting);
  if (!price) return '';
  return act + (hasPrivilege(privilege) ? '免费' : `${price.count}${nameOf(price.itemId)}`);
}

/** Monsters to hunt for a price on their heads, a few at a time. */
export class QiYuTaskPanel extends skinned(UIBase, 'QiYuTaskPanelSkin') {
  protected override subjects = () => [gd.qiyutask, gd.gifts, gd.bag];

  protected override myCreated(): void {
    this.list.itemRenderer = QiYuTaskItemRender;
    rules(this.btn_help, RULES);
    this.addAutoEventListener(() => this.refresh(), this.btn_refresh);
    this.links.forEach((link, place) => {
      // Links count from 0 and privileges from 1, so the first link stands for privilege 1; draw
      // uses the same shift. A tap on a privilege that is already held does nothing.
      const open = () => !hasPrivilege(place + 1) && uim.showOrHide(PRIVILEGES);
      this.addAutoEventListener(open, link);
    });
    TaskModel.ins().send31();
    askPrivileges();
  }

  private get links() {
    return [this.btn_link0, this.btn_link1, this.btn_link2];
  }

  private get leftToday(): number {
    return globalNumber(EliteRule.DAILY) - gd.qiyutask.getTodayFinishTaskNum();
  }

  protected override draw(): void {
    const tasks = gd.qiyutask.getTaskList();
    this.txt_none.visible = tasks.length === 0;
    this.list.show(tasks);
    this.txt_num.text = `今日剩余${this.leftToday}/${cm.global[EliteRule.DAILY]?.value ?? 0}`;
    const prices = [
      priceText('刷新', EliteRule.REFRESH, ElitePrivilege.REFRESH),
      canFinish() ? priceText('立即完成', EliteRule.FINISH, ElitePrivilege.FINISH) : '',
    ];
    // Empty texts are dropped before joining, so no separator is left over when finishing is
    // closed or one of the prices is missing.
    this.txt_price.text = prices.filter(Boolean).join('　');
    this.links.forEach((link, place) => {
      const isBought = hasPrivilege(place + 1);
      link.currentState = isBought ? 'disabled' : 'up';
    });
  }

  /**
   * The order of the checks matters. A full or unclaimed list blocks everything, even a ticket. A
   * ticket comes before the daily count and so still works when none are left today, while the
   * privilege and the paid way come after it and don't.
   */
  private refresh(): void {
    const { ret, state } = gd.qiyutask.isAllTaskStatueYijieOrComplete();
    const send = (): void => TaskModel.ins().send30();
    if (ret) ncm.err(state === TaskState.Finish ? '有任务未领奖，无法刷新' : '任务已接满，无法刷新');
    else if (holdsTicket(EliteRule.REFRESH_TICKET)) send();
    else if (this.leftToday <= 0) ncm.err('当前任务次数已用完');
    else if (hasPrivilege(ElitePrivilege.REFRESH)) send();
    else offer(EliteRule.REFRESH, '刷新任务', send);
  }
}

/**
 * Stands below the panel that uses it, which works because it is only called from methods, after
 * the module has been evaluated.
 */
const canFinish = (): boolean => checkCondition(cm.global[EliteRule.FINISH_OPEN]?.value);

/** One of them: who he is, where he lives and what he is worth. */
export class QiYuTaskItemRender extends skinned(ItemRendererBase<EliteTask>, 'QiYuTaskItemSkin') {
  protected override toInitUIInfo(): void {
    onTap(this.btn_get, () => this.take());
    onTap(this.btn_go, () => this.go());
    onTap(this.btn_finish, () => this.finish());
  }

  /**
   * Reads this.data, so the data must already be set when toInitDataBase uses it. Without data it
   * looks up id 0.
   */
  private get row() {
    return cm.qiyutask[this.data?.qiyuTaskId ?? 0];
  }

  protected override toInitDataBase({ state, goalDataList }: EliteTask): void {
    const { row } = this;
    // Only the first goal is shown. With curCount 1 and a goal row that asks for 3, the counter
    // reads 1/3.
    const [goal] = goalDataList;
    const count = cm.goals[goal?.goalId ?? 0]?.count ?? 0;
    this.txt_name.text = row?.monsterName ?? '';
    this.txt_map.text = cm.map[row?.showMap ?? 0]?.name ?? '';
    this.preview.monster = row?.monsterId ?? 0;
    this.rewards.show(rewardCells(row?.reward));
    const isHunted = state === TaskState.Accepted;
    this.txt_count.text = isHunted ? `${goal?.curCount ?? 0}/${count}` : '';
    this.btn_go.visible = isHunted;
    this.btn_finish.visible = isHunted && canFinish();
    // One button serves two states, taking a new task and collecting a finished one. Its label
    // here and the branches in take must keep to the same states.
    this.btn_get.visible = state === TaskState.NotAccepted || state === TaskState.Finish;
    this.btn_get.label = state === TaskState.Finish ? '领取奖励' : '领取任务';
    this.img_done.visible = state === TaskState.Committed;
    this.img_ready.visible = state === TaskState.Finish;
  }

  private take(): void {
    const { data, row } = this;
    if (data?.state === TaskState.NotAccepted && row) TaskModel.ins().send8(row.task);
    else if (data?.state === TaskState.Finish) {
      uim.show(PRIZE, new UIData(row));
      uim.hide(ELITE);
    } else ncm.err('任务已完成');
  }

  /** The last way that is open to the player. */
  private go(): void {
    const goal = cm.goals[this.data?.goalDataList[0]?.goalId ?? 0];
    if (!goal) return;
    const links = fields(goal.link, '|');
    // Conditions and links are matched by position. With three links of which only the first
    // condition holds, the index is 0 and the first link is used; if all three hold it is 2, the
    // third.
    const open = fields(goal.linkCondition, '|').findLastIndex((condition) => checkCondition(condition));
    // When no condition holds the index is -1, and Math.max turns it into the first link. A goal
    // without conditions passes its link text on whole.
    pursue(this.data?.taskId ?? 0, goal.linkCondition ? links[Math.max(0, open)] : goal.link);
  }

  private finish(): void {
    const { row } = this;
    if (!row) return;
    // The request names the task from the config row, not the id of the row itself.
    const send = (): void => TaskModel.ins().send11(row.task);
    if (hasPrivilege(ElitePrivilege.FINISH) || holdsTicket(EliteRule.FINISH_TICKET)) send();
    else offer(EliteRule.FINISH, '立即完成任务', send);
  }
}

export class QiYuTaskPop extends PopCommon {
  override radioName = ['精英挑战'];
  override pages = [QiYuTaskPanel];
}
