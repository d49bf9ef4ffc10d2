/*
 * Lists the day's tasks, the reward boxes that their merit opens, and the pendant that is raised
 * with items. The task list and the points come from gd.yupeiData, which refr has the server send
 * anew; draw joins them with the config rows. Finishing a task for a price takes a detour: the
 * row's button calls setQuick, the page hears of it in update, asks the player, and only then
 * sends. The base GrowthPage gets the pendant's step from stepOf and its picture from drawKey.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { CallBack3 } from '#logic/CallBack';
import { checkCondition } from '#logic/conditions/check';
import { nameOf } from '#logic/items';
import { follow } from '#logic/links';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { OfficialModel } from '#net/models/OfficialModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { AlertDialog, cm, gd, uim } from '#registry';
import { canPay } from '#ui/units/common/Act';
import { showInPlace } from '#ui/units/common/asTheyStood';
import { rules } from '#ui/units/common/rules';
import type { Step } from '#ui/units/growth/Gains';
import { GrowthPage } from '#ui/units/growth/GrowthPage';
import { rewardCells } from '#ui/units/rewardCells';

/** The windows that have this page. */
const HOSTS = [598, 604];
const RULES = 2747;
const QUICK = 641;

interface Task {
  key: number;
  row: RowOf<'dailytask'>;
  done: number;
}
const isDone = ({ row, done }: Task): boolean => done >= row.count;

/** Where a task is done: the last of its ways whose condition holds, else the first. */
function wayOf({ link, linkCondition }: RowOf<'dailytask'>): string {
  // Ways and conditions are parallel lists split at the bar. With ways a|b|c and conditions that
  // hold for the first two, index 1 is found and b is followed; if none holds, -1 is raised to 0
  // and a is taken.
  if (!linkCondition) return link;
  const open = fields(linkCondition, '|').findLastIndex((condition) => checkCondition(condition));
  return fields(link, '|')[Math.max(0, open)] ?? '';
}

/** A task of the day, which merit can also be bought for. */
class MeritTask extends skinned(ItemRenderer<Task>, 'MeritTaskSkin') {
  constructor() {
    super();
    onTap(this.btn_go, () => {
      if (!this.data) return;
      // Either window may be the one that holds this page, so both are hidden before the way is
      // followed.
      for (const host of HOSTS) uim.hide(host);
      follow(wayOf(this.data.row));
    });
    // The row doesn't ask or send anything itself; MeritPage.update answers this with the question
    // about the price.
    onTap(this.btn_go1, () => this.data && gd.yupeiData.setQuick(this.data.row.id));
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const { row, done } = data;
    const isOver = isDone(data);
    // The config writes the reward with a star and rewardCells is given a hash, so 71*1 becomes
    // 71#1.
    const [itemId = 0, count = 0] = numbers(row.showReward, '*');
    this.txt_name.text = row.showAim;
    this.txt_count.text = `(${done}/${row.count})`;
    this.txt_count.textStyle = isOver ? 'good' : 'bad';
    this.txt_point.text = `功勋+${row.point}`;
    this.item.data = rewardCells(`${itemId}#${count}`)[0] ?? null;
    this.btn_go.visible = !isOver;
    this.btn_go1.visible = !isOver && !!row.cost;
    this.img_done.visible = isOver;
  }
}

/** The merit of the day with its rewards, and the jade pendant that grows with it. */
export class MeritPage extends skinned(GrowthPage, 'MeritPageSkin') {
  protected override subjects = () => [gd.activity, gd.yupeiData, gd.bag];

  protected override myCreated(): void {
    super.myCreated();
    this.tasks.itemRenderer = MeritTask;
    rules(this.btn_help, RULES);
  }

  override refr(): void {
    // showInPlace leaves rows where they already stand. Emptying the list here lets an opening
    // sort them afresh; without it, finished tasks would keep their old places.
    this.tasks.show([]);
    super.refr();
    // Puts out the news mark that EveryDayTargetPop shows on this page's tab.
    gd.lilian.firstLogin = false;
    OfficialModel.ins().send7();
  }

  override update(id: number, taskId?: unknown): void {
    if (id === QUICK) this.askQuick(Number(taskId));
  }

  private askQuick(taskId: number): void {
    const cost = cm.dailytask[taskId]?.cost;
    const price = itemCount(cost);
    // A task without a price, or an unknown one, raises no question.
    if (!price) return;
    const answered = (answer: number): void => {
      // Whether the player can pay is checked after the answer, not before the question, since
      // what he holds may change while the dialog is open.
      if (answer === AlertDialog.AGREE && canPay(cost)) OfficialModel.ins().send5(taskId);
    };
    const question = `立即完成该任务需要消耗${price.count}${nameOf(price.itemId)},是否确定？`;
    AlertDialog.showAlert(question, '提示', ['取消', '确定'], new CallBack3(answered));
  }

  protected override stepOf(): Step | undefined {
    const now = gd.yupeiData.getNowLvCfg();
    if (!now) return undefined;
    // The last level has no nextId, so there is nothing to compare with.
    const next = now.nextId ? cm.yupeiDic[now.nextId] : undefined;
    const run = (): void => OfficialModel.ins().send8();
    return {
      now: { attribute: now.attr },
      next: next && { attribute: next.attr },
      deal: { caption: '升级', price: now.cost, lack: '材料不足', run },
    };
  }

  protected override draw(): void {
    super.draw();
    const { dailydic, dailyPoint } = gd.yupeiData;
    // Tasks that lack a config row or whose opening condition fails are left out here.
    const tasks = inOrder(dailydic).flatMap(({ id, hasDrawCount }): Task[] => {
      const row = cm.dailytask[id];
      return row && checkCondition(row.openConditions) ? [{ key: id, row, done: hasDrawCount }] : [];
    });
    // Unfinished tasks sort as 0 and finished ones as 1. The sort is stable, so within both groups
    // the order of the data stays.
    showInPlace(
      this.tasks,
      tasks.toSorted((a, b) => Number(isDone(a)) - Number(isDone(b))),
    );
    const boxes = inOrder(cm.dailyReward);
    // The leading 0 keeps an empty table from giving minus infinity.
    const most = Math.max(0, ...boxes.map(({ needPoints }) => needPoints));
    this.txt_desc.text = `本日功勋值：${dailyPoint}/${most}`;
    this.boxes.show(boxes.map((box) => this.claimOf(box)));
  }

  private claimOf({ id, reward, needPoints }: RowOf<'dailyReward'>): Claim {
    return {
      key: `merit ${id}`,
      reward,
      title: '',
      state: numberedState(gd.yupeiData.checkRewardById(id)),
      now: gd.yupeiData.dailyPoint,
      target: needPoints,
      claim: () => OfficialModel.ins().send2(id),
    };
  }

  protected override drawKey(): void {
    const now = gd.yupeiData.getNowLvCfg();
    this.stars.show(now?.level ?? 0, 10);
    this.img_name.source = now?.pic1;
    this.img_icon.source = now?.pic2;
    this.light.effect = now?.effect ?? 0;
  }
}
