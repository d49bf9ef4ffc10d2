import { Capability } from '#logic/Capability';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const [FROM_RIGHT, TOP] = [400, 160];
/** Phones have their keys there. */
const PHONE = { x: 276, y: 230 } as const;

/** Tells of a patrol that has come back to town, for as long as it has been there. */
export class AutoPatrolDialog2 extends skinned(PopUpBase, 'AutoPatrolDialogSkin2') {
  private readonly countdown = new Countdown(
    this,
    (left) => (this.txt_time.text = `(${left})`),
    () => this.expire(),
  );

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_agree, this.btn_cancel);
  }

  override refr(): void {
    this.place = (width) => (Capability.mobileUI ? PHONE : { x: width - FROM_RIGHT, y: TOP });
    const seconds = Math.floor((serverNow() - gd.autopatrol.zhuchengTime) / 1000);
    this.countdown.start(serverNow() / 1000 + seconds);
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}
