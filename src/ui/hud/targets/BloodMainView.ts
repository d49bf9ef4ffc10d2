import { Capability } from '#logic/Capability';
import { uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { leftEdge } from '../units/leftEdge';
import { BossBloodView } from './BossBloodView';
import { PlayerBloodView } from './PlayerBloodView';
import type { TargetView } from './TargetView';

/** Where the currencies end on phones, and what the map and the fold of the activity column take. */
const COINS = 414;
const MAP = 212;

/** The panel of the chosen target, at the top of the screen: one for players, one for monsters. */
export class BloodMainView extends UIBase<Entity> {
  ui: TargetView | null = null;
  /** What stands above it ends here. */
  top0 = 0;
  private widest = 0;

  override refr(): void {
    this.setinfo(this.opd.data ?? undefined);
  }

  /** Without a target the window closes. */
  setinfo(target?: Entity): void {
    if (!target) return this.closeUI();
    const View = target.playerObject ? PlayerBloodView : BossBloodView;
    if (!(this.ui instanceof View)) {
      this.ui?.preDis();
      this.ui = this.addChild(new View());
      this.widest = this.ui.width;
    }
    this.ui.show({ data: target, args: [] });
    this.setresize();
  }

  setresize(): void {
    const { ui } = this;
    if (!ui) return;
    const { stageWidth } = uim;
    // On phones the currencies stand on one side of it, the map on the other.
    const from = Capability.mobileUI ? leftEdge(this) + COINS : 0;
    const to = Capability.mobileUI ? stageWidth - insetsOf(this).right - MAP : stageWidth;
    ui.width = Math.min(this.widest, to - from);
    const middle = Math.floor((stageWidth - ui.width) / 2);
    this.position.set(Math.min(Math.max(middle, from), to - ui.width), this.top0);
  }

  override onResize(): void {
    this.setresize();
  }

  protected override closed(): void {
    this.ui?.preDis();
    this.ui = null;
  }
}
