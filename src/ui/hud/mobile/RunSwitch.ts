/*
 * The tap handler only calls gd.map; refr reads the light back from autoMoveStep, also on
 * Notif.PACE, so it follows the map's state and not the taps.
 */
import { Notif } from '#data/Notif';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { HudUnit } from '../units/HudUnit';
import { IconButton } from '../units/IconButton';

const RUN = 2;

/** Lets the hero run or walk. */
export class RunSwitch extends IconButton implements HudUnit {
  constructor(skinName?: string) {
    super(skinName);
    onTap(this, () => gd.map.updateRockerMoveStep());
  }

  refr(): void {
    this.lit = gd.map.autoMoveStep === RUN;
  }

  update(id: number): void {
    if (id === Notif.PACE) this.refr();
  }
}
