/*
 * Shows the rings of one activity as tabs, with the claim, light and picture of the chosen one.
 * Each draw builds the claims anew from the table, the sum recharged and the list of rings taken.
 * Tabs, goals and claims share one numbering by place, which connects a choice with its data.
 */
import type { RowOf } from '#config/tables';
import type { Claim } from '#data/shapes/claims';
import { openPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { UIBase } from '#ui/framework/UIBase';

const RING = 461001;
const NAMES = ['第一环', '第二环', '第三环'];

function ringClaim({ id, reward, condition, help }: RowOf<'hunhuan_goals'>[number]): Claim {
  const target = toNumber(cm.conditions[condition]?.conditionParam);
  const now = gd.recharge.allChargeState;
  // Undefined until news of the ring has come. Until then every ring stays ahead and offers no way
  // to pay, whatever was recharged.
  const taken = gd.ring.hunhuanInfo[RING]?.rewardList;
  // Taken wins over reached. With a target of 500, a sum of 400 is ahead and 500 is ready.
  const state = !taken ? 'ahead' : taken.includes(id) ? 'claimed' : now >= target ? 'ready' : 'ahead';
  return {
    key: `ring ${id}`,
    reward,
    title: help,
    state,
    now,
    target,
    claim: () => ActivityModel.ins().send349(id),
    go: taken ? openPay : undefined,
  };
}

/** Rings that are cut for what was ever recharged. */
export class SoulRingPage extends skinned(UIBase, 'SoulRingPageSkin') {
  protected override subjects = () => [gd.activity, gd.ring, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    this.rings.onChoose(() => this.draw());
  }

  override refr(): void {
    super.refr();
    // Drops the choice of an earlier opening; draw falls back to place 0 while nothing is chosen.
    this.rings.chosen = undefined;
  }

  protected override draw(): void {
    const goals = inOrder(cm.hunhuan_goals[RING]);
    const claims = goals.map(ringClaim);
    this.rings.show(
      claims.map(({ state }, key) => ({
        key,
        name: NAMES[key] ?? `第${key + 1}环`,
        dot: state === 'ready',
      })),
    );
    const place = this.rings.chosen ?? 0;
    const claim = claims[place];
    const effect = goals[place]?.effect ?? 0;
    this.light.effect = effect;
    // The picture is shown only where the ring has no effect. Its names count from 1, so place 0
    // takes soul_ring_1.
    this.img_ring.source = effect ? '' : `soul_ring_${place + 1}`;
    this.goal.visible = !!claim;
    this.goal.data = claim ?? null;
    // Never below 0, even when more than the target was recharged or there is no claim.
    const missing = Math.max(0, (claim?.target ?? 0) - (claim?.now ?? 0));
    this.txt_missing.text = `已累计充值${claim?.now ?? 0}元，还差${missing}元`;
    this.txt_missing.visible = claim?.state === 'ahead';
  }
}
