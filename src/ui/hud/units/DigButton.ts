/*
 * Shows the shovel while digging is offered and counts down to the next dig. Notifications drive
 * it: they show or hide it, and keep `gd.arpgInst.diging`, which `toggleAutoFight` also reads. A
 * tap only sends the request; the flag waits for the progress to begin.
 */
import { secondsLeft } from '#logic/time/server';
import { MapModel } from '#net/models/MapModel';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { HudUnit } from './HudUnit';
import { IconButton } from './IconButton';

const COOLDOWN = 410;
const ENDED = 411;
const OFFERED = 412;
const BEGUN = 397;
const STOP_PROGRESS = 398;
/** What a progress is called while the hero digs. */
export const DIGGING = '挖宝中';

/** The shovel: it is there while the hero stands where he can dig, and tells when he may dig again. */
export class DigButton extends IconButton implements HudUnit {
  constructor(skinName?: string) {
    super(skinName);
    this.visible = false;
    onTap(this, () => this.dig());
  }

  /**
   * Nothing to redo at a show: its state changes only with notifications.
   */
  refr(): void {}

  update(id: number, data?: unknown): void {
    if (id === OFFERED) this.offer(!!data);
    else if (id === COOLDOWN) this.showCooldown();
    else if (id === BEGUN && (data as { typeStr: string }).typeStr === DIGGING) gd.arpgInst.diging = true;
    else if (id === ENDED && gd.arpgInst.diging) {
      gd.arpgInst.diging = false;
      this.showCooldown();
    }
  }

  private offer(offered: boolean): void {
    // A repeated offer changes nothing, so the progress is stopped only when the shovel goes.
    if (offered === this.visible) return;
    this.visible = offered;
    if (offered) this.showCooldown();
    else gd.arpgInst.sendNotif(STOP_PROGRESS);
  }

  private get readyAt(): number {
    // Milliseconds to seconds: 90500 gives 90.5.
    return gd.arpgInst.digCd / 1000;
  }

  private showCooldown(): void {
    this.countTo(secondsLeft(this.readyAt) > 0 ? this.readyAt : 0);
  }

  private dig(): void {
    if (!gd.arpgInst.diging && secondsLeft(this.readyAt) <= 0) MapModel.ins().send47();
  }
}
