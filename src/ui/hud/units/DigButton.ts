import { secondsLeft } from '#logic/time/server';
import { MapModel } from '#net/models/MapModel';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { HudUnit } from './HudUnit';
import { IconButton } from './IconButton';

const COOLDOWN = 410;
const INTERRUPTED = 411;
const OFFERED = 412;
const STOP_PROGRESS = 398;

/** The shovel: it is there while the hero stands where he can dig, and tells when he may dig again. */
export class DigButton extends IconButton implements HudUnit {
  constructor(skinName?: string) {
    super(skinName);
    this.visible = false;
    onTap(this, () => this.dig());
  }

  refr(): void {}

  update(id: number, data?: unknown): void {
    if (id === OFFERED) this.offer(!!data);
    else if (id === COOLDOWN) this.showCooldown();
    else if (id === INTERRUPTED && gd.arpgInst.diging) {
      gd.arpgInst.diging = false;
      this.showCooldown();
    }
  }

  private offer(offered: boolean): void {
    if (offered === this.visible) return;
    this.visible = offered;
    if (offered) this.showCooldown();
    else gd.arpgInst.sendNotif(STOP_PROGRESS);
  }

  private get readyAt(): number {
    return gd.arpgInst.digCd / 1000;
  }

  private showCooldown(): void {
    this.countTo(secondsLeft(this.readyAt) > 0 ? this.readyAt : 0);
  }

  private dig(): void {
    if (gd.arpgInst.diging || secondsLeft(this.readyAt) > 0) return;
    gd.arpgInst.diging = true;
    MapModel.ins().send47();
  }
}
