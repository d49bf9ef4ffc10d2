/*
 * Draws the hero legend's window, with its level, progress bar, task groups and remaining time,
 * and a popup that lists what the levels give. Both read the legend's state from gd at every draw;
 * the page itself holds nothing but the group chosen in its menu. Choosing a group scrolls back to
 * the top and redraws, and btn_go opens the popup through uim by its window number.
 */
import { legendGroups, legendLevels, legendTasks } from '#data/events/legendClaims';
import { Html } from '#logic/Html';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ActivityTimeUtil, cm, gd, uim } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIBase } from '#ui/framework/UIBase';
import { rules } from '#ui/units/common/rules';
import { rewardCells } from '#ui/units/rewardCells';

const [REWARDS, RULES] = [240, 2718];
const ACTIVITY = 108;

/** The hero legend: tasks make a name, and each level of it has a reward. */
class XiakeView extends skinned(UIBase, 'XiakeSkin') {
  protected override subjects = () => [gd.xiakeData, gd.task, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => uim.show(REWARDS));
    rules(this.btn_help, RULES);
    this.list_menu.onChoose(() => {
      this.scroller.scrollTo({ v: 0 });
      this.draw();
    });
  }

  override refr(): void {
    super.refr();
    const row = gd.xiakeData.getActivityData();
    if (row) ActivityModel.ins().send3(row.group);
  }

  protected override draw(): void {
    const { xiakeData } = gd;
    const next = xiakeData.getNextXiake();
    const progress = xiakeData.getProgress();
    this.txt_lv.text = `${xiakeData.getNowLv()}级`;
    this.txt_title.text = xiakeData.getNowXiake()?.levelinfo ?? '';
    // A bar needs a maximum of at least 1. With need 5 and progress 9 it stops at 5 while its
    // label reads 9/5; without a next level it is 1 of 1, so full.
    this.bar.maximum = Math.max(1, next?.need ?? 1);
    this.bar.value = next ? Math.min(progress, this.bar.maximum) : this.bar.maximum;
    this.bar.labelFunction = () => (next ? `${progress}/${next.need}` : '已满级');
    this.txt_next.visible = !!next;
    this.list_reward.show(rewardCells(next?.reward));
    this.updateHint(this.btn_go, xiakeData.checkRewardRed());
    this.list_menu.show(legendGroups());
    const tasks = legendTasks(this.list_menu.chosen ?? 0);
    this.list_task.show(tasks);
    this.txt_over.visible = tasks.length === 0;
    const row = xiakeData.getActivityData();
    // The closing text covers two cases: no activity row at all, and a row for which no last time
    // comes back.
    const isKnown = !!row && !!ActivityTimeUtil.checkActivityLastTime(row);
    this.txt_time.visible = isKnown;
    this.txt_closed.visible = !isKnown;
    if (row && isKnown) this.txt_time.until(row);
  }
}

/** The window of the hero legend. */
export class XiakePop extends PopCommon {
  override radioName = ['大侠传奇'];
  override pages = [XiakeView];
}

/** What the levels of the legend give. */
export class XiakeReward extends skinned(PopUpBase<number>, 'XiakeRewardSkin') {
  protected override subjects = () => [gd.xiakeData];

  protected override draw(): void {
    // The window's data may name the activity; missing, zero or non-numeric data falls back to
    // ACTIVITY.
    const row = cm.activitys[Number(this.opd.data) || ACTIVITY];
    this.list.show(legendLevels());
    const time = row && ActivityTimeUtil.periodOf(row);
    this.txt_time.text = time || '不在活动时间内！';
    this.txt_time.textStyle = time ? 'good' : 'bad';
    // A row without a description leaves the text empty. The message that the activity isn't open
    // needs the row itself to be missing.
    this.txt_info.textFlow = Html.toEle(row?.description || (row ? '' : '活动未开启'));
  }
}
