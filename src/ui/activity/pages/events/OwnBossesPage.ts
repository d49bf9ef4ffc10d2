/*
 * Shows the bosses that today's recharge data name, one card each, and sends the player in to a
 * boss or on to pay. The page turns the ids in gd.recharged into table rows and hands them to the
 * list. A card then asks stateOf twice, once to draw itself and again at the tap, so label, dot
 * and action follow one rule.
 */
import type { RowOf } from '#config/tables';
import { Html } from '#logic/Html';
import { leave } from '#logic/links';
import { openPay } from '#logic/host/pay';
import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { ViewHint } from '#ui/framework/ViewHint';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

type Boss = RowOf<'zhuanshu_boss'>[number];

const captions = { fought: '已挑战', open: '进入副本', closed: '充值挑战' } as const;

function stateOf({ id, rechargeGoal }: Boss): keyof typeof captions {
  // Until the data have come, nobody counts as fought and the recharge as 0, so a boss with a goal
  // above 0 is closed. The fought list is asked first: with 50 paid and a goal of 30 the boss is
  // open, but fought once his id is listed.
  const { rewardDrawList = [], recharge = 0 } = gd.recharged.zhuanshubossData ?? {};
  if (rewardDrawList.includes(id)) return 'fought';
  return recharge >= rechargeGoal ? 'open' : 'closed';
}

/** A boss as he stands there, what he leaves, and the way to him. */
class OwnBossCard extends skinned(ItemRenderer<Boss>, 'OwnBossCardSkin') {
  private readonly dots = new ViewHint();

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.own(() => this.dots.dispose());
    onTap(this.btn, () => this.data && this.go(this.data));
  }

  private go(boss: Boss): void {
    // Worked out anew at the tap, because the recharge may have changed since the card was drawn.
    const state = stateOf(boss);
    if (state === 'fought') return ncm.err('今日已挑战');
    if (state === 'closed') return openPay();
    ActivityModel.ins().send327(boss.activityId, boss.id);
    leave();
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (!data) return;
    const state = stateOf(data);
    // The default covers a size that is missing, the fallback below one that is 0. Either way the
    // zoom becomes 2, while a size of 150 gives 3.
    const [size = 100] = numbers(data.modSize);
    this.txt_name.text = `${data.monsterName}  ${cm.monster[data.monster]?.showLevel ?? 0}级`;
    this.txt_goal.text = `今日充值${data.rechargeGoal}元`;
    this.txt_goal.textStyle = state === 'closed' ? 'bad' : 'good';
    this.preview.zoom = (2 * (size || 100)) / 100;
    this.preview.monster = data.monster;
    this.drops.show(rewardCells(data.dropShow));
    this.btn.label = captions[state];
    this.btn.currentState = state === 'fought' ? 'disabled' : 'up';
    this.dots.updateHint(this.btn, state === 'open');
  }
}

/** Bosses of one's own, which today's recharge opens once each. */
export class OwnBossesPage extends skinned(ActivityPage, 'OwnBossesPageSkin') {
  static readonly showTypes = [64_001];
  protected override subjects = () => [gd.recharged];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = OwnBossCard;
  }

  protected override draw(): void {
    const state = gd.recharged.zhuanshubossData;
    const activity = state && cm.activitys[state.activityId];
    if (activity) this.txt_time.until(activity);
    // An id without a row adds nothing to the list. Without data there are no ids, so the fallback
    // activity 0 is not looked up.
    const bosses = (state?.filterList ?? []).flatMap(
      (id) => gd.recharged.getZhuanShuBossConfig(state?.activityId ?? 0, id) ?? [],
    );
    this.list.show(bosses);
    this.txt_paid.textFlow = Html.toEle(`今日充值：${Html.str1(`${state?.recharge ?? 0}元`, 4013)}`);
  }
}
