import { huntClaim } from '#data/hunts/huntClaims';
import type { Claim } from '#data/shapes/claims';
import { BoxUtil } from '#logic/items/BoxUtil';
import { ActivityModel } from '#net/models/ActivityModel';
import { itemCounts } from '#logic/text/items';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { ClaimView } from '#ui/units/claims/ClaimView';

interface BeadClaim extends Claim {
  index: number;
  /** How full it is, from 0 to 1: none beyond the next one. */
  part: number;
}

/** A bead for each number of hunts that an activity rewards. */
export function beadClaims(activityId: number): BeadClaim[] {
  const now = gd.digs.getLongHuntCount(activityId);
  const next = gd.digs.getChoicePreset(activityId)?.num ?? Infinity;
  return (cm.activityLongZhu[activityId] ?? []).map(({ id, index, num, itemid }) => ({
    ...huntClaim({
      key: `bead ${id} ${num}`,
      reward: itemid,
      now,
      target: num,
      isClaimed: gd.digs.isLongZhuReward(activityId, num) === 2,
      claim: () => ActivityModel.ins().send165(id, num),
    }),
    index,
    part: num > next ? 0 : Math.min(1, now / num),
  }));
}

/** A bead that fills from below, and is tapped when it is full. */
export class BeadCell extends skinned(ClaimView, 'BeadCellSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    if (!this.data) return;
    const { index, part, state } = this.data as BeadClaim;
    const { img_bead, img_fill, grp_fill } = this;
    img_bead.source = img_fill.source = `bg_beads_${index}`;
    img_bead.filters = state === 'ahead' ? [FilterUtil.FILTER_GRAY()] : [];
    const { height } = img_bead;
    grp_fill.height = height * part;
    grp_fill.y = img_bead.y + height - grp_fill.height;
    img_fill.y = grp_fill.height - height;
    this.img_dot.visible = state === 'ready';
    this.txt_part.text = `${Math.floor(part * 100)}%`;
  }
}

/** A bead with its reward. */
class StageRow extends skinned(ItemRenderer<BeadClaim>, 'BeadRowSkin') {
  protected override dataChanged(): void {
    if (!this.data) return;
    const { index, reward, state, title } = this.data;
    this.img_bead.source = `bg_beads_${index}`;
    this.txt_title.text = title;
    this.rewards.show(itemCounts(reward).flatMap(({ itemId, count }) => allIn(itemId, count)));
    this.img_taken.visible = state === 'claimed';
  }
}

/** An item, or all that lies in a box. */
const allIn = (itemId: number, count: number) => {
  const inside = cm.box[itemId]?.isShow ? BoxUtil.getAllBox(itemId) : [];
  return inside.length > 0 ? inside : BoxUtil.getItemOrBox(`${itemId}#${count}`);
};

/** The rewards of all beads: the window is opened with the activity. */
export class BeadRewardsPop extends skinned(PopUpBase<{ id: number }>, 'BeadRewardsPopSkin') {
  protected override subjects = () => [gd.digs, gd.huntCounts];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = StageRow;
  }

  protected override draw(): void {
    this.list.show(beadClaims(this.opd.data?.id ?? 0));
  }
}
