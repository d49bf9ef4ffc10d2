/*
 * Shows the packs of an activity for real money beside a track of prizes for how many were bought.
 * The stage setting and the counts in gd.offers become claims for the track whenever the page
 * draws. The rest of the way to the last prize is worked out afresh by one getter, which decides
 * both whether the button is seen and what it buys. That purchase is sent by the callback of a
 * question.
 */
import type { Claim } from '#data/shapes/claims';
import { restOfTrack } from '#logic/activities/restOfTrack';
import { Global } from '#logic/globals';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { askToPay } from '#ui/units/common/ask';
import { boxes } from '#ui/units/offers/boxes';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** What so many purchases in an activity bring. */
function purchaseClaims(activityId: number): Claim[] {
  const now = gd.offers.buyCountInfo[activityId] ?? 0;
  const taken = gd.offers.rewardListInfo[activityId] ?? [];
  // The setting pairs a target with its prize, so the field called itemId holds the number of
  // purchases: "5#302&25#306" asks for 5 purchases for item 302, then for 25 for item 306.
  const stages = itemCounts(cm.global[Global.PURCHASE_STAGES]?.value);
  return stages.map(({ itemId: target, count: itemId }, place) => {
    // Stages count from 1 both in the list of those taken and in the request.
    const stage = place + 1;
    return {
      key: `purchases ${activityId} ${stage}`,
      reward: `${itemId}#1`,
      title: '',
      mark: `${target}次`,
      now,
      target,
      state: taken.includes(stage) ? 'claimed' : now >= target ? 'ready' : 'ahead',
      claim: () => ActivityModel.ins().send170(activityId, stage),
    };
  });
}

/** Packs for money, and prizes for their number. */
export class PackTrackPage extends skinned(ActivityPage, 'PackTrackPageSkin') {
  static readonly showTypes = [100];
  protected override subjects = () => [gd.offers];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_rest, () => this.buyRest());
  }

  override refr(): void {
    super.refr();
    gd.offers.setZhiGouClicked(this.row.id);
    this.list.show(boxes(this.row));
  }

  protected override draw(): void {
    const claims = purchaseClaims(this.row.id);
    this.track.show(claims);
    this.txt_count.text = `已购${claims[0]?.now ?? 0}次`;
    this.btn_rest.visible = !!this.rest;
  }

  private get rest() {
    const { id } = this.row;
    const packs = Object.values(cm.m_spbox[id] ?? {});
    return restOfTrack(packs, cm.global[Global.PURCHASE_STAGES]?.value, gd.offers.buyCountInfo[id] ?? 0);
  }

  private buyRest(): void {
    const { rest, row } = this;
    // A notice may have used up the rest since the button was drawn.
    if (!rest) return;
    const { count, talismans, price } = rest;
    const question = `还需要${count}次即可获得最终大奖，是否花费${talismans}灵符购买？`;
    askToPay(price, question, () => ActivityModel.ins().send167(row.id, count));
  }
}
