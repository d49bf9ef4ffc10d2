import { Notif } from '#data/Notif';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const EVENT_MAP = 121249;
/** Below the icons that stay there. */
const TOP = 146;

/** How long the clue of the monkey's event stays with its owner. */
export class FireMonkeyNotice extends skinned(PopUpBase<number>, 'FireMonkeyNoticeSkin') {
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.txt_time.text = `本轮归属倒计时:${clockText(left)}`;
    },
    () => this.closeUI(),
  );

  /** A new owner brings a new end. */
  override refr(): void {
    this.bindSubject(gd.arpgInst);
    this.countdown.start(this.opd.data ?? 0);
  }

  override update(id: number): void {
    if (id === Notif.MAP && gd.map.curMapId !== EVENT_MAP) this.closeUI();
  }

  protected override closed(): void {
    this.countdown.stop();
  }

  override onResize(width: number): void {
    this.position.set(Math.floor((width - this.width) / 2), TOP);
  }
}
