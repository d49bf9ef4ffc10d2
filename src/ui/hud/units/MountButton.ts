/*
 * A tap only sends a request; visibility and light are read afresh from `gd` at each refresh,
 * which notifications 686 and 687 also cause.
 */
import { TitleModel } from '#net/models/TitleModel';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import type { HudUnit } from './HudUnit';
import { IconButton } from './IconButton';

const MOUNT_CHANGED = [686, 687];

/** Gets the hero on his mount and off again. Without a mount it isn't there. */
export class MountButton extends IconButton implements HudUnit {
  constructor(skinName?: string) {
    super(skinName);
    onTap(this, () => this.mount());
  }

  refr(): void {
    this.visible = !!gd.zuoqi.zuoqiInfo?.titleId;
    this.lit = gd.player.zuoqiState;
  }

  update(id: number): void {
    if (MOUNT_CHANGED.includes(id)) this.refr();
  }

  /**
   * The state before the tap decides both: when riding, `staysOff` becomes true and `send8` goes
   * out; otherwise it becomes false and `send6` does.
   */
  private mount(): void {
    const look = gd.zuoqi.zuoqiInfo?.titleId;
    if (!look) return;
    gd.zuoqi.staysOff = gd.player.zuoqiState;
    if (gd.player.zuoqiState) TitleModel.ins().send8(look);
    else TitleModel.ins().send6(look);
  }
}
