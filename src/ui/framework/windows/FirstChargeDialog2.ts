import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { UIBase } from '../UIBase';

const FIRST_CHARGE = 550;
/** On phones it lies over other buttons: long enough to read, no longer. */
const STAY = 6000;

/** A bubble beside the button of the first recharge's gifts. */
export class FirstChargeDialog2 extends skinned(UIBase, 'FirstChargeBubbleSkin') {
  protected override myCreated(): void {
    this.addAutoEventListener(() => {
      uim.show(FIRST_CHARGE);
      this.preDis();
    }, this);
    clock.after(STAY, () => this.preDis(), this);
  }
}
