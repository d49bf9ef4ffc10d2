import type { BitmapLabel } from '#platform/controls/BitmapLabel';
import { Tween } from '#platform/services/Tween';
import { Component } from '#platform/ui/Component';
import type { Picture } from '#platform/ui/Picture';
import { gd } from '#registry';
import type { HudUnit } from './HudUnit';

const EXPERIENCE = 19;
const LEVEL_AND_EXPERIENCE = 18;
const FILL_TIME = 500;

type Amount = { toNumber(): number };

/** The hero's way to the next level. Its skin has the full bar as `img_exp`, and `bitl_exp` for the percents. */
export class ExpBar extends Component implements HudUnit {
  declare readonly img_exp: Picture;
  declare readonly bitl_exp: BitmapLabel | undefined;
  private readonly fullWidth: number;

  constructor(skinName = 'ExpBarSkin') {
    super(skinName);
    this.fullWidth = this.img_exp.width;
  }

  refr(): void {
    this.show();
  }

  update(id: number, data?: unknown): void {
    if (id === EXPERIENCE) this.show(data as { curExp: Amount; upgrade: Amount } | undefined);
    else if (id === LEVEL_AND_EXPERIENCE) this.show();
  }

  /** Whole percents, of the record or of what the hero has. A level that is not reached is never told to be complete. */
  show(
    { curExp, upgrade } = { curExp: gd.player.exp as Amount, upgrade: gd.player.upgrade as Amount },
  ): void {
    const needed = upgrade.toNumber();
    const share = needed > 0 ? curExp.toNumber() / needed : 0;
    const ratio = share < 1 ? Math.min(0.99, Math.round(share * 100) / 100) : 1;
    if (this.bitl_exp)
      this.bitl_exp.text = needed > 0 ? `${Math.floor(ratio * 10000 + 1e-6) / 100}b` : '0.00b';
    const width = this.fullWidth * ratio;
    const fill = Tween.get<{ width: number }>(this.img_exp, { replace: true });
    if (width > 0) fill.to({ width }, FILL_TIME);
    else this.img_exp.width = 0;
  }
}
