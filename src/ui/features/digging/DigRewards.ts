/*
 * Shows how many digs the hero has made in one treasure activity and the rewards for them, put in
 * order by `readyFirst`. The activity's id is the window's first argument: `refr` asks the server
 * with it, and `draw` looks up count and rewards by it. Without an argument the id is 0 and
 * nothing is asked.
 */
import { digClaims } from '#data/hunts/digClaims';
import { readyFirst } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import { HuntModel } from '#net/models/HuntModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Rewards for a number of digs. */
export class H5ShenMiWaBaoDialog extends skinned(PopUpBase, 'DigRewardsSkin') {
  protected override subjects = () => [gd.digs, gd.xunbao];

  private get activityId(): number {
    return Number(this.opd.args[0] ?? 0);
  }

  override refr(): void {
    if (this.activityId) HuntModel.ins().send13(this.activityId);
  }

  protected override draw(): void {
    const digs = gd.xunbao.activityCount[this.activityId] ?? 0;
    this.txt_cur_cnt.textFlow = Html.toEle(`已寻宝${Html.str1(digs, 4013)}次`);
    this.list.show(readyFirst(digClaims(this.activityId)));
  }
}
