import { clock } from '#platform/services/Clock';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { UIBase } from '../UIBase';

const FIRST_CHARGE = 550;
const STAY = 15_000;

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
