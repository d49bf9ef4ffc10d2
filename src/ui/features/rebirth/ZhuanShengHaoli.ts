/*
 * Shows the gifts of one activity and lets two arrows walk through the others. The chosen activity
 * is kept in gd.zhuansheng.activityId, not in the page: draw picks one if it is 0, turn changes it
 * and sends a notice, and dispose clears it. A refresh asks for the gift state of each activity in
 * the group.
 */
import { present } from '#logic/lists';
import { numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { giftOffer } from '#ui/units/offers/gifts';
import { GIFT_GROUP } from './rebirth';

const TURNED = 611;

const activities = (): number[] => Object.keys(gd.activity.activitygroups[GIFT_GROUP] ?? {}).map(Number);

/** Gifts for a rebirth, an activity at a time; arrows lead to others that still have some. */
export class ZhuanShengHaoli extends skinned(UIBase, 'ZhuanShengHaoliSkin') {
  protected override subjects = () => [gd.zhuansheng, gd.gifts, gd.activity, gd.bag];

  protected override myCreated(): void {
    onTap(this.btn_prev, () => this.turn(-1));
    onTap(this.btn_next, () => this.turn(1));
  }

  override refr(): void {
    for (const id of activities()) gd.gifts.reqTongYongGiftInfo(id);
  }

  /** Those with purchases left. */
  private get open(): number[] {
    return activities().filter((id) => gd.zhuansheng.checkHaoLiAllGet(id));
  }

  private turn(by: number): void {
    const { open } = this;
    // An activity that is no longer open has place -1, so a step forward lands on the first open
    // one. Steps past either end find nothing and change nothing.
    const next = open[open.indexOf(gd.zhuansheng.activityId) + by];
    if (next === undefined) return;
    gd.zhuansheng.activityId = next;
    gd.zhuansheng.sendNotif(TURNED);
  }

  protected override draw(): void {
    const { open } = this;
    // Zero means none is chosen yet. The id from getMaxHaoLiId comes first, then the highest
    // activity id, and with no activities it stays 0.
    gd.zhuansheng.activityId ||= gd.zhuansheng.getMaxHaoLiId() || Math.max(0, ...activities());
    const shown = gd.zhuansheng.activityId;
    const row = cm.activitys[shown];
    this.txt_title.text = row?.name ?? '';
    this.txt_text.text = row?.description ?? '';
    this.list.show(present(numbers(row?.param).map((id) => cm.tongyong[id])).map(giftOffer));
    const at = open.indexOf(shown);
    // With 5, 6 and 7 open and 6 shown, 5 lies before and 7 after. If the shown one is not open,
    // all open ones count as after, which agrees with where turn leads.
    const [before, after] = at < 0 ? [[], open] : [open.slice(0, at), open.slice(at + 1)];
    this.btn_prev.visible = before.length > 0;
    this.btn_next.visible = after.length > 0;
    this.updateHint(this.btn_prev, gd.zhuansheng.checkHaoLiHintByActivity(before));
    this.updateHint(this.btn_next, gd.zhuansheng.checkHaoLiHintByActivity(after));
  }

  override dispose(): void {
    super.dispose();
    // The id would outlast the page in the shared data; at 0 the next opening chooses anew.
    gd.zhuansheng.activityId = 0;
  }
}
