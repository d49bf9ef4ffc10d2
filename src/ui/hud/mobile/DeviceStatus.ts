/*
 * The clock redraws every second by its own timer, while the connection is drawn only by refr or
 * when update hears DELAY_MEASURED. Both readouts are drawn once by refr.
 */
import { networkKind } from '#platform/host/networkKind';
import { clock } from '#platform/services/Clock';
import { Component } from '#platform/ui/Component';
import type { Label } from '#platform/ui/Label';
import type { Picture } from '#platform/ui/Picture';
import { gd } from '#registry';
import type { HudUnit } from '../units/HudUnit';

const DELAY_MEASURED = 377;
const LONGEST = 999;
const GOOD = 0xf1f1f1;
const SLOW = 0xffe400;
const BAD = 0xff0500;

/** What a player in full screen misses of his phone: the time of the day, and how good the connection is. */
export class DeviceStatus extends Component implements HudUnit {
  /** Night, morning, afternoon or evening. */
  declare readonly img_time: Picture;
  declare readonly txt_time: Label;
  declare readonly img_wifi: Picture;
  declare readonly txt_ms: Label;

  constructor(skinName = 'DeviceStatusSkin') {
    super(skinName);
    clock.every(1000, () => this.updateImgTime(), this);
  }

  refr(): void {
    this.updateImgTime();
    this.updateNetWorkMs();
  }

  update(id: number): void {
    if (id === DELAY_MEASURED) this.updateNetWorkMs();
  }

  private updateImgTime(): void {
    const now = new Date();
    const hour = now.getHours();
    // Each picture covers six hours: 5 gives 0, 13 gives 2, 23 gives 3.
    this.img_time.source = `y_h5h_t_${Math.floor(hour / 6)}`;
    this.txt_time.text = `${hour}:${String(now.getMinutes()).padStart(2, '0')}`;
  }

  private updateNetWorkMs(): void {
    // The cap is written back into the shared gd.serv, so other readers get at most 999 too.
    gd.serv.delay = Math.min(LONGEST, gd.serv.delay);
    const { delay } = gd.serv;
    this.txt_ms.text = `${Math.round(delay)}ms`;
    // The unrounded delay picks the colour: 49.6 reads 50ms but is still GOOD, and exactly 200 is
    // BAD.
    this.txt_ms.textColor = delay < 50 ? GOOD : delay < 200 ? SLOW : BAD;
    this.img_wifi.source = networkKind() === 'wifi' ? 'wifi' : 'unwifi';
  }
}
