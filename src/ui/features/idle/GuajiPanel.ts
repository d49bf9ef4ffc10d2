/*
 * Shows what has gathered while the player was away: rewards, a log in two tabs, the goals of the
 * current chapter and three settings. `refr` asks for the state, and `draw` builds the whole page
 * from `gd`, so taps change no stored state here; they send a message, lead elsewhere or pick a
 * log. Until the state says that the feature is active, the page shows its unlocking part. Goals
 * share one test, `isReached`, for their label and for whether a tap still leads anywhere.
 */
import { checkCondition } from '#logic/conditions/check';
import { globalNumber } from '#logic/globals';
import { dayText } from '#logic/time/dateText';
import { GridFactory } from '#logic/items/GridFactory';
import { Html } from '#logic/Html';
import { nameOf } from '#logic/items';
import { Lang } from '#logic/Lang';
import { present } from '#logic/lists';
import { toPay } from '#logic/host/pay';
import { sendSetting } from '#logic/settings';
import { itemCounts } from '#logic/text/items';
import { fields, numbers } from '#logic/text/joined';
import { GuajisystemModel } from '#net/models/GuajisystemModel';
import type { CheckBox } from '#platform/ui/CheckBox';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { rules } from '#ui/units/common/rules';
import { currentRow, type GoalRow, goTo, reachedOf } from '../quest/mainLine';

const RULES = 2790;
const REWARD_TEXT = 2789;
const NOTHING_YET = '战利品都领走了。放心出门，替你打怪的人还在。';
const LOCKED_TEXTS = [2791, 2795] as const;
/** The row of `recharge` that opens it. */
const UNLOCK = 43174;
/** Logs whose first parameter is a list of items. */
const ITEM_LOGS = [2780, 2781];

type Info = NonNullable<typeof gd.guaji.liXianGuaJiInfo>;
type Log = NonNullable<Info['logs'][number]>;

/**
 * For an item log the first parameter is read as a list: `60#2&61#3` becomes the count and name of
 * each item, joined by `、`. In other logs it is told as it stands. A log without parameters gives
 * an empty first one.
 */
function writeLog({ logLangId, logParams }: Log): string {
  const [first = '', ...others] = present(logParams);
  const items = itemCounts(first).map(({ itemId, count }) => `${count}${nameOf(itemId)}`);
  const told = ITEM_LOGS.includes(logLangId) ? items.join('、') : first;
  // The result is read as markup by `Html.toEle`, so each parameter is escaped before it enters
  // the text; otherwise a `<b>` in a name would take effect. Markup of the text row itself still
  // works.
  return Lang.getId(logLangId, ...[told, ...others].map((part) => Html.escape(part)));
}

class GuajiLogRender extends skinned(ItemRenderer<Log>, 'GuajiLogSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    // `logTime` is in seconds, the formatter is given milliseconds.
    this.txt_time.text = dayText(this.data.logTime * 1000);
    this.txt_desc.textFlow = Html.toEle(writeLog(this.data));
  }
}

/**
 * A count alone is not enough, the condition of the goal must hold too. Progress that is unknown
 * counts as 0.
 */
const isReached = (goal: GoalRow): boolean =>
  checkCondition(goal.condition) && (reachedOf(goal) ?? 0) >= goal.count;

/** A goal of the chapter's task, which leads to where it is reached. */
class GuajiTaskRender extends skinned(ItemRenderer<GoalRow>, 'GuajiTaskSkin') {
  constructor() {
    super();
    // The tap looks at the data anew, so a goal reached since the last drawing leads nowhere.
    onTap(this, () => this.data && !isReached(this.data) && goTo(this.data));
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const now = reachedOf(this.data) ?? 0;
    // The text has two parts, and `{0}` in the second takes the progress: `Wolves|({0}/5)` at 3
    // becomes `Wolves(3/5)`. Without a second part the row keeps both its texts blank.
    const [what, progress] = fields(this.data.speicalinfo, '|');
    const isTold = progress !== undefined;
    this.txt_desc.textFlow = Html.toEle(
      isTold ? `<u>${what}${progress.replaceAll('{0}', `${now}`)}</u>` : '',
    );
    const { condition, describe } = this.data;
    const isOpen = checkCondition(condition);
    const isDone = isReached(this.data);
    // The order matters: a goal that is not open yet shows its own description before anything is
    // said of progress.
    this.txt_state.text = !isTold ? '' : !isOpen ? describe : isDone ? '已完成' : '进行中';
    this.txt_state.textStyle = isDone ? 'good' : 'bad';
  }
}

const cells = (items: Info['rewardList']) =>
  present(items).map(({ itemId, count }) => GridFactory.createItemGridVo(itemId, null, count));

/** What the hero gains while his player is away. */
export class GuajiPanel extends skinned(UIBase, 'GuajiPanelSkin') {
  protected override subjects = () => [gd.guaji, gd.player, gd.setting, gd.task];
  /** The settings behind the ticks, and whether they are on before the server has told. */
  private readonly ticks: readonly (readonly [CheckBox, setting: number, usual: boolean])[] = [
    [this.btn_zhuansheng, 3020, false],
    [this.btn_chenghao, 3021, false],
    [this.btn_tips, 3022, true],
  ];

  protected override myCreated(): void {
    super.myCreated();
    this.list_log.itemRenderer = GuajiLogRender;
    this.list_task.itemRenderer = GuajiTaskRender;
    rules(this.btn_help, RULES);
    // The keys are compared with the `type` of the log entries in `draw`, so they must stay equal
    // to those.
    this.logs.show([
      { key: 1, name: '战斗日志' },
      { key: 2, name: '任务日志' },
    ]);
    this.logs.onChoose(() => {
      this.scroller.scrollTo({ v: 0 });
      this.draw();
    });
    // A change is only sent; `draw` sets the ticks from the stored settings.
    for (const [tick, setting] of this.ticks) tick.onChange((state) => sendSetting(setting, { state }));
    onTap(this.btn_unlock, () => toPay(globalNumber(UNLOCK)));
    // The place in this list is the number sent: 0 for the plain button, 1 for the double one.
    // Changing the order would swap what they ask for.
    for (const [times, button] of [this.btn_get, this.btn_get_double].entries())
      onTap(button, () => GuajisystemModel.ins().send3(times));
    onTap(this.btn_get_task, () => GuajisystemModel.ins().send5());
  }

  override refr(): void {
    super.refr();
    GuajisystemModel.ins().send1();
  }

  protected override draw(): void {
    const info = gd.guaji.liXianGuaJiInfo;
    // Before the first answer there is no `info`, and the page looks locked.
    const isOpen = !!info?.activited;
    this.grp_reward.visible = isOpen;
    this.grp_unlock.visible = !isOpen;
    this.btn_unlock.label = `${cm.recharge[globalNumber(UNLOCK)]?.rmb ?? 0}元开通`;
    const rewards = cells(info?.rewardList ?? []);
    const taskRewards = cells(info?.taskRewards ?? []);
    this.rewards.show(rewards);
    this.updateHint(this.btn_get, rewards.length > 0);
    this.grp_task.visible = taskRewards.length > 0;
    this.taskRewards.show(taskRewards);
    this.txt_title.text = `当前挂机元宝收益${info?.rewardMultiple ?? 1}倍`;
    const minutes = info?.offLineTime ?? 0;
    const away = Lang.getId(REWARD_TEXT, `<font color='0x01F801'>${minutes}分钟</font>`);
    // The text about nothing to fetch needs both no minutes and no rewards; five minutes without a
    // reward still tell the time away.
    this.txt_desc.textFlow = Html.toEle(minutes > 0 || rewards.length > 0 ? away : NOTHING_YET);
    this.txt_tips1.textFlow = Html.toEle(Lang.getId(LOCKED_TEXTS[0]));
    this.txt_tips2.textFlow = Html.toEle(Lang.getId(LOCKED_TEXTS[1]));
    const logs = isOpen ? present(info.logs).filter(({ type }) => type === this.logs.chosen) : [];
    this.list_log.show(logs);
    this.txt_none.visible = logs.length === 0;
    this.drawTask();
    // `??` lets a stored false stand; the usual value steps in only where nothing is stored.
    for (const [tick, setting, usual] of this.ticks) tick.selected = gd.setting.getSetState(setting) ?? usual;
  }

  private drawTask(): void {
    const task = currentRow();
    this.txt_task_title.text = task?.groupname ?? '';
    this.txt_task_chapter.text = task ? `章节：${task.name}` : '暂无章节任务';
    // Goal ids are joined by `&`. An id without a row is left out, and without a task the list is
    // emptied.
    this.list_task.show(numbers(task?.goals, '&').flatMap((id) => cm.goals[id] ?? []));
  }

  /** Whoever leaves takes what the tasks have brought. */
  protected override closed(): void {
    super.closed();
    // The same message as that of the task button, sent on closing without asking whether anything
    // waits.
    GuajisystemModel.ins().send5();
  }
}
