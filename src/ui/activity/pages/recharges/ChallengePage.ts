/*
 * Lists fights that open once the day's recharge reaches their goal. `draw` joins each configured
 * row with the server's info into a `Challenge`, and the card shows it and acts on the same two
 * flags. Nothing is listed until that info has arrived.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { leave } from '#logic/links';
import { openPay } from '#logic/host/pay';
import { entries } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';
import { MarkedReward } from '#ui/units/MarkedReward';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** `dot`: the day's recharges have opened it. */
type Challenge = RowOf<'payChallenge'>[number] & { isDone: boolean; dot: boolean };

class ChallengeCard extends skinned(ItemRenderer<Challenge>, 'ChallengeCardSkin') {
  private readonly dots = new ViewHint();

  constructor() {
    super();
    this.rewards.itemRenderer = MarkedReward;
    onTap(this.btn_get, () => this.go());
    this.own(() => this.dots.dispose());
  }

  private go(): void {
    if (!this.data) return;
    // Without the dot the goal is not reached yet, so the button leads to paying. A finished fight
    // has no dot either, but its button is hidden.
    if (!this.data.dot) return openPay();
    ActivityModel.ins().send201(this.data.activityId, this.data.id);
    leave();
  }

  protected override dataChanged(): void {
    // The card may be without data, and then keeps what it last drew.
    if (!this.data) return;
    const { monster, rechargeGoal, dropShow, isDone, dot } = this.data;
    this.preview.monster = monster;
    this.txt_name.text = cm.monster[monster]?.name ?? '';
    this.txt_jine.text = `今日充值${rechargeGoal}元`;
    this.rewards.show(entries(dropShow));
    this.btn_get.visible = !isDone;
    this.img_ytz.visible = isDone;
    this.dots.updateHint(this.btn_get, dot);
  }
}

/** Fights that the day's recharges open. */
export class ChallengePage extends skinned(ActivityPage, 'ChallengePageSkin') {
  static readonly showTypes = [1552];
  protected override subjects = () => [gd.eventBosses, gd.recharged, gd.recharge, gd.zhuansheng];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = ChallengeCard;
  }

  protected override draw(): void {
    const { reCharge = 0, rewardDrawList } = gd.recharged.zanZhuTiaoZhanInfo ?? {};
    // Without the list of finished fights no rows are made, as every fight would otherwise look
    // unfinished.
    const rows = rewardDrawList ? gd.recharged.GetZanZhuTiaoZHanConfig(this.row.id, gd.zhuansheng.lv) : [];
    this.list.show(
      rows.map((row): Challenge => {
        const isDone = !!rewardDrawList?.includes(row.id);
        // The goal itself is enough: with a goal of 100, a recharge of 100 opens the fight and 99
        // does not. Both are compared as yuan, without dividing.
        return { ...row, isDone, dot: !isDone && reCharge >= row.rechargeGoal };
      }),
    );
    this.txt_recharge.textFlow = Html.toEle(`今日充值：${Html.str1(`${reCharge}元`, 4013)}`);
  }
}
