import { Notif } from '#data/Notif';
import { withAll } from '#net/backlog';
import type { RecyclingData } from '#data/bag/RecyclingData';
import { onTap } from '#platform/ui/touch';
import { Component } from '#platform/ui/Component';
import type { Picture } from '#platform/ui/Picture';
import type { View } from '#platform/ui/View';
import { gd, uim } from '#registry';
import type { HudUnit } from './HudUnit';

const FEW_CELLS = 5;
const RECYCLING = 670;
const WAREHOUSE = 542;

/** Tells that the bag is nearly full, and offers to recycle. It goes by itself once there is room. */
export class BagFullPanel extends Component implements HudUnit {
  declare readonly btn_equipRecycle: View;
  declare readonly btn_autoRecycle: View;
  declare readonly img_tickBg: View;
  declare readonly img_tick: Picture;
  declare readonly btn_close: View;
  /** Closed by hand, it comes again only after there was room. */
  private isClosed = false;
  private mayShow = true;
  /** Hears that it has come or gone. */
  turned = (): void => {};

  constructor(skinName = 'BagFullTipSkin') {
    super(skinName);
    this.visible = false;
    onTap(this.btn_equipRecycle, () => uim.show(RECYCLING));
    onTap(this.btn_autoRecycle, () => {
      if (!uim.getUI(RECYCLING)) uim.show(RECYCLING);
      uim.hide(WAREHOUSE);
    });
    onTap(this.img_tickBg, () => {
      gd.bag.bagFullTipTag = !gd.bag.bagFullTipTag;
      this.showTick();
    });
    onTap(this.btn_close, () => {
      this.isClosed = true;
      this.turn(false);
    });
  }

  /** False: it waits until its place is free. */
  set allowed(allowed: boolean) {
    this.mayShow = allowed;
    this.refr();
  }

  refr(): void {
    withAll(({ recycling }) => this.look(recycling));
  }

  private look(recycling: RecyclingData): void {
    const { emptyItemGridCount, maxItemGridCount } = gd.bag;
    // Before the bag has come nothing is known of it.
    const isFull = maxItemGridCount > 0 && emptyItemGridCount <= FEW_CELLS;
    // Automatic recycling helps only where it finds something.
    const full = isFull && !(recycling.autoRecycleBoo && recycling.autoRecycle().length > 0);
    this.isClosed &&= full;
    if (!full || !this.mayShow) this.turn(false);
    else if (gd.bag.bagFullTipTag && !this.isClosed) this.turn(true);
    this.showTick();
  }

  update(id: number): void {
    if (id === Notif.BAG) this.refr();
  }

  private turn(shown: boolean): void {
    if (shown === this.visible) return;
    this.visible = shown;
    this.turned();
  }

  private showTick(): void {
    this.img_tick.visible = !gd.bag.bagFullTipTag;
  }
}
