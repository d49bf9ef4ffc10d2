import { globalNumber } from '#logic/globals';
import { AlertDialog, uim } from '#registry';
import { Capability } from '#logic/Capability';
import { deliverToFindNpc } from '#logic/maps/travel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ItemRendererBase } from '#ui/framework/ItemRendererBase';

const RECYCLING = 670;
const QUICK_RECYCLING = 546;
/** The way to who recycles. */
const RECYCLER = 10801;

/** A bubble that tells that the bag is full. */
export class BagNumberTips extends skinned(ItemRendererBase, 'BagNumberTipsSkin') {
  protected override toInitUIInfo(): void {
    this.img_arrow.visible = !Capability.mobileUI;
    onTap(this.img_bg, () => uim.show(RECYCLING));
  }

  /** The answer to the question what to do with a full bag. */
  hsCallBack(answer: number): void {
    if (answer === AlertDialog.AGREE) uim.show(QUICK_RECYCLING);
    else if (answer === AlertDialog.CANCEL) deliverToFindNpc(globalNumber(RECYCLER));
  }
}
