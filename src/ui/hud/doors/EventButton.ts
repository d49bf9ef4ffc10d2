import { clockText } from '#logic/time/countdownText';
import type { EventAlert } from '#logic/activities/ActivityRemindManager';
import { clock } from '#platform/services/Clock';
import type { DailyEvent } from '#logic/time/dailyEvents';
import { Picture } from '#platform/ui/Picture';
import { ActivityRemindManager, gd } from '#registry';
import type { ActiveButton } from './ActiveButton';
import { faceOf, isNextOne, stateOf } from './eventState';

const BUTTON_CHANGED = 36;
/** The medal of a button, and the sign on it, in pixels. */
const [MEDAL, SIGN] = [56, 36];
/** So far from its middle its name ends. */
const END = 34;

/** Dresses the column's button for the announced event, and takes it away once that is over. */
export class EventButton implements EventAlert {
  private button: ActiveButton | undefined;
  private event: DailyEvent | undefined;
  private stopClock: (() => void) | undefined;
  private sign: Picture | undefined;

  btn(button: ActiveButton): void {
    this.button = button;
    this.sign = undefined;
  }

  init(event: DailyEvent): void {
    this.event = event;
    this.stopClock?.();
    if (!this.button || this.button.disposed) return;
    const { name, picture } = faceOf(event);
    if (picture) this.dress(this.button, picture);
    const { txt_name } = this.button;
    txt_name.text = name;
    // Long names reach out to the left: on the other side the next button has its own.
    txt_name.horizontalCenter = Math.min(0, END - txt_name.width / 2);
    this.stopClock = clock.every(1000, () => this.tick(), this.button);
    this.tick();
  }

  /** The event's sign on a medal like those of the other buttons. */
  private dress(button: ActiveButton, picture: string): void {
    button.icon = 'door_event';
    const sign = (this.sign ??= button.addChildAt(new Picture(), 1));
    sign.source = picture;
    sign.setSize(SIGN, SIGN);
    sign.position.set(10 + (MEDAL - SIGN) / 2, (MEDAL - SIGN) / 2);
  }

  private tick(): void {
    if (!this.event || !this.button?.labelDisplay) return;
    const { ahead, left } = stateOf(this.event);
    this.button.labelDisplay.text = ahead ? clockText(left) : '进行中';
    if (left <= 0 || isNextOne(this.event)) this.end();
  }

  private end(): void {
    this.stopClock?.();
    this.event = undefined;
    gd.hubs.isShowAdvanceBtn = false;
    gd.activity.sendNotif(BUTTON_CHANGED);
    ActivityRemindManager?.instance.checkNext();
  }
}
