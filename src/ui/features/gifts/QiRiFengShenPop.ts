/*
 * Shows the seven days as tabs, the tasks of the current day and the day's big prize. The page
 * asks for the event when it opens and again when a new day begins, and draws from gd.task.
 * Today's group decides everything: how DayTab looks, which config row feeds the prize, and
 * whether there is a prize at all. The tabs don't switch days; tapping another one only tells why
 * it is closed.
 */
import { ResUrl } from '#config/ResUrl';
import type { RowOf } from '#config/tables';
import { Notif } from '#data/Notif';
import type { Claim } from '#data/shapes/claims';
import { inOrder } from '#logic/rows';
import { DAY_MS } from '#logic/time/server';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, ncm } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIBase } from '#ui/framework/UIBase';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { dayClaim, dayTasks } from './sevenDays';

const EVENT = 491_001;
const TASK_PICTURES = 35;

/**
 * Today is copied into every row, because a tab sees nothing but its own data.
 */
type Day = RowOf<'qirifengshen'> & { today: number };

/** A day of the seven. Only today's tasks can be seen. */
class DayTab extends skinned(ItemRenderer<Day>, 'DayTabSkin') {
  constructor() {
    super();
    onTap(this, () => {
      if (!this.data) return;
      const { group, today } = this.data;
      if (group !== today) ncm.err(group > today ? '该日任务未开启' : '该日任务已过期');
    });
  }

  protected override dataChanged(): void {
    if (!this.data) return;
    const { group, today, data, name } = this.data;
    this.txt_day.text = data;
    this.txt_name.text = name;
    this.img_select.visible = group === today;
    this.img_lock.visible = group > today;
    // Days to come are dimmed a little, past days more.
    this.alpha = group === today ? 1 : group > today ? 0.75 : 0.45;
  }
}

class TaskRow extends skinned(ClaimView, 'DayTaskSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    // ClaimView draws the claim itself. The cast relies on the rows of this list carrying a
    // picture as well.
    const { picture } = this.data as Claim & { picture: string };
    this.img_task.source = ResUrl.url(picture, TASK_PICTURES);
  }
}

class QiRiFengShenPage extends skinned(UIBase, 'QiRiFengShenPageSkin') {
  protected override subjects = () => [gd.activity, gd.task, gd.serv];

  protected override myCreated(): void {
    super.myCreated();
    this.days.itemRenderer = DayTab;
    this.list.itemRenderer = TaskRow;
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send334(EVENT);
  }

  /** Another day has other tasks. */
  override update(id: number): void {
    if (id === Notif.NEW_DAY) ActivityModel.ins().send334(EVENT);
  }

  protected override draw(): void {
    const day = gd.task.getCurQiRiFengShen();
    const today = day?.group ?? 0;
    const rows = inOrder(cm.qirifengshen);
    this.days.show(rows.map((row) => ({ ...row, today })));
    // While the event is open the countdown ends a day after curZeroTime, otherwise at curZeroTime
    // itself. The sum is in milliseconds and until is given seconds, hence the division.
    const left = gd.task.getQiRiFengShenOpen() ? DAY_MS : 0;
    this.txt_time.until((gd.serv.curZeroTime + left) / 1000);
    // Groups count from 1 and rows from 0. Without a current day today is 0, index -1 finds no
    // row, and the prize is hidden.
    const row = rows[today - 1];
    this.big.visible = !!row;
    if (!day || !row) return;
    this.list.show(dayTasks(day));
    this.big.data = dayClaim(row, day);
  }
}

/** Seven days, each with tasks of its own. */
export class QiRiFengShenPop extends PopCommon {
  override radioName = ['七日封神'];
  override pages = [QiRiFengShenPage];
}
