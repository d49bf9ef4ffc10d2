/*
 * Sells day and week packs in tiers, one tab for each activity. draw builds the tiers from the
 * tables, shows the tabs, then passes the first two packs of the chosen tier to drawTier as day
 * and week. What may be bought or claimed follows from stateOf, which joins the shares left of a
 * week with whether today's pack was taken.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { checkCondition } from '#logic/conditions/check';
import { groupBy, inOrder } from '#logic/rows';
import { present } from '#logic/lists';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { money, type Offer } from '#ui/units/offers/Offer';
import { rewardCells } from '#ui/units/rewardCells';

type Special = RowOf<'meiritehui'>;

const DRAW = 407;
/** Rows from here on are the prizes that the draw may bring. */
const BONUS = 10_000;
const PALE = 0.5;

/** Packs of the day: one for today, or one for a whole week, of which a share is claimed each day. */
export class DailySpecialsPop extends skinned(PopUpBase, 'DailySpecialsPopSkin') {
  protected override subjects = () => [gd.offers];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.shengqi_list.itemRenderer = BagEquipRender;
    this.tabs.onChoose(() => this.redraw());
    onTap(this.btn_draw, () => {
      uim.hide(this.uiType);
      uim.show(DRAW);
    });
  }

  /** The packs by the activity of their price, those of today first. */
  private tiers(): [activityId: number, packs: Special[]][] {
    const open = inOrder(cm.meiritehui).filter(({ id, show }) => id < BONUS && checkCondition(show));
    // A tier with a single pack is dropped, since drawTier needs both a day and a week.
    return [...groupBy(open, ({ activityId }) => activityId)]
      .filter(([id, packs]) => packs.length > 1 && checkCondition(cm.activitys[id]?.conditions))
      .sort(([a], [b]) => a - b);
  }

  /** The shares that are left of the week's pack, and whether today's has been taken. */
  private stateOf({ activityId, recharge }: Special): { days: number; taken: boolean } {
    // An activity without any data counts as no shares left and nothing taken.
    const { qiRiHaoLi = 0, infoList = [] } = gd.offers.meiRiTeHuiInfo[activityId] ?? {};
    const today = present(infoList).find(({ rechargeId }) => rechargeId === recharge);
    return { days: qiRiHaoLi, taken: !!today?.count };
  }

  protected override draw(): void {
    const tiers = this.tiers();
    const tabs = tiers.flatMap(([key, [pack]]) => {
      const { days, taken } = this.stateOf(pack!);
      return { key, name: `${pack?.rmb}元礼包`, dot: days > 0 && !taken };
    });
    this.tabs.show(tabs);
    // The row order decides which pack is which: first the day, then the week. With no tier chosen
    // both are undefined and drawTier is skipped.
    const [, [day, week] = []] = tiers.find(([id]) => id === this.tabs.chosen) ?? [];
    if (day && week) this.drawTier(day, week);
    const bonus = inOrder(cm.meiritehui).findLast(({ id, show }) => id > BONUS && checkCondition(show));
    this.shengqi_list.show(rewardCells(bonus?.reward));
  }

  private drawTier(day: Special, week: Special): void {
    // With days 0 and nothing taken, both packs are on sale. With days 0 and today's taken, the
    // day pack is sold and the week stays on sale. With days 3 neither is on sale, and the button
    // gives today's share until it is taken.
    const { days, taken } = this.stateOf(day);
    const isOpen = days === 0;
    this.txt_times.text = `超值${day.power}倍`;
    // What a caller names in more is spread last, so it replaces the defaults.
    const offer = ({ id, reward, recharge, rmb }: Special, more: Partial<Offer>): Offer => ({
      key: id,
      title: '',
      reward,
      price: money(recharge, rmb),
      bought: 0,
      ...more,
    });
    this.day.data = offer(day, {
      title: '一日礼包',
      bought: Number(taken),
      left: Number(isOpen && !taken),
    });
    this.day.img_sold!.visible = taken;
    this.week.data = offer(week, { title: '七日礼包', left: Number(isOpen) });
    this.week.img_sold!.visible = false;
    // A share still comes: only what was taken is pale.
    for (const part of [this.day.item, this.day.list, this.week.item, this.week.list])
      if (part) part.alpha = taken ? PALE : 1;
    this.txt_week.visible = !isOpen && !taken;
    this.btn_get.visible = this.text_left_days.visible = !isOpen;
    this.text_left_days.text = `（剩余领取天数：${days}天）`;
    this.btn_get.show(this.share(day, taken));
  }

  /** Today's share of the week. */
  private share({ id, activityId, reward }: Special, taken: boolean): Claim {
    // The share of the week is claimed with the id of the day pack, which is what drawTier hands
    // over.
    const claim = () => ActivityModel.ins().send270(activityId, id);
    return { key: `special ${id}`, reward, title: '', state: taken ? 'claimed' : 'ready', claim };
  }
}
