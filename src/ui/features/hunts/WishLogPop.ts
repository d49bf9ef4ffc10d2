/*
 * Lists the rewards behind the ids in the wish state; an id that stands there twice is listed
 * twice.
 */
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { rewardCells } from '#ui/units/rewardCells';

/** What the player has wished for today. */
export class WishLogPop extends skinned(PopUpBase, 'WishLogPopSkin') {
  protected override subjects = () => [gd.draws];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = BagEquipRender;
  }

  protected override draw(): void {
    const wished = gd.draws.wishInfo?.rewardList ?? [];
    this.list.show(wished.flatMap((id) => rewardCells(cm.lfdreamReward[id]?.item)));
    // Goes by the ids, not by the cells: an id without a table row still hides this text.
    this.txt_jl.visible = wished.length === 0;
  }
}
