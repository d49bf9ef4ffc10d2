import type { Claim } from '#data/shapes/claims';
import { Global } from '#logic/globals';
import { itemCounts } from '#logic/text/items';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { boxes } from '#ui/units/offers/boxes';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** What so many purchases in an activity bring. */
export function purchaseClaims(activityId: number): Claim[] {
  const now = gd.activity.buyCountInfo[activityId] ?? 0;
  const taken = gd.activity.rewardListInfo[activityId] ?? [];
  const stages = itemCounts(cm.global[Global.PURCHASE_STAGES]?.value);
  return stages.map(({ itemId: target, count: itemId }, place) => {
    const stage = place + 1;
    return {
      key: `purchases ${activityId} ${stage}`,
      reward: `${itemId}#1`,
      title: `${target}次`,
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

  override refr(): void {
    super.refr();
    gd.activity.setZhiGouClicked(this.row.id);
    this.list.show(boxes(this.row));
  }

  protected override draw(): void {
    const claims = purchaseClaims(this.row.id);
    this.track.show(claims);
    this.txt_count.text = `已购${claims[0]?.now ?? 0}次`;
  }
}
