import type { BagItem } from '#data/bag/BagContents';
import { keyOf } from '#logic/keys';
import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, uim } from '#registry';
import { UIBase } from '#ui/framework/UIBase';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';

/** Offers lie above the windows. */
const TIPS = 803;

/** A small pop-up at the right edge with an item and one button. It goes once the item has left the bag. */
export abstract class OfferPop extends skinned(UIBase<BagItem>, 'OfferPopSkin') {
  protected readonly itemName = new ScrollerLabel(this.txt_name, this.rect);

  /** Shows it; null when it had to close at once. */
  protected open(): this | null {
    uim.layer(TIPS).addChild(this);
    this.show();
    return this.disposed ? null : this;
  }

  protected override myCreated(): void {
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    this.addAutoEventListener(() => this.accept(), this.btn_sure);
    this.addAutoEventListener(() => this.preDis(), this.btn_close);
    clock.every(1000, () => !this.isHeld && this.preDis(), this);
  }

  protected get isHeld(): boolean {
    return keyOf(this.opd.data?.lid) in gd.bag.bagDic;
  }

  /** The player wants it. */
  protected abstract accept(): void;
}
