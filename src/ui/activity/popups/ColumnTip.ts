import { Capability } from '#logic/Capability';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { ncm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { placesOfPhone, sharePlace } from '#ui/hud/units/onePlace';
import { ScrollerLabel } from '#ui/framework/widgets/ScrollerLabel';

/** What stands at the right edge of the stage, and beside the tasks. */
const [COLUMN, BESIDE_TASKS] = [220, 420];

/** A prompt beside the column at the right: what it is about, the way there, and a box to hear no more of it. */
export abstract class ColumnTip extends skinned(PopUpBase, 'ColumnTipSkin') {
  protected abstract readonly fromTop: number;
  protected readonly about = new ScrollerLabel(this.txt_name, this.rect);

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () => {
      this.closeUI();
      this.go();
    });
  }

  override refr(): void {
    super.refr();
    // The last gains make room at once.
    ncm.centerEventHandler();
  }

  protected abstract go(): void;

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    const y = this.fromTop;
    const beside = [width - COLUMN - this.width, BESIDE_TASKS].map((x) => ({ x, y }));
    sharePlace(this, Capability.mobileUI ? placesOfPhone(this) : beside);
  }
}
