import { Capability } from '#logic/Capability';
import { uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { UIBase } from '#ui/framework/UIBase';
import { BossBloodView } from './BossBloodView';
import { PlayerBloodView } from './PlayerBloodView';
import type { TargetView } from './TargetView';

const COINS = 414;
const MAP = 170;

/** The panel of the chosen target, at the top of the screen: one for players, one for monsters. */
export class BloodMainView extends UIBase<Entity> {
  ui: TargetView | null = null;
  /** What stands above it ends here. */
  top0 = 0;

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
    }
    this.ui.show({ data: target, args: [] });
    this.setresize();
  }

  setresize(): void {
    const width = this.ui?.width ?? 0;
    const middle = Math.floor((uim.stageWidth - width) / 2);
    // On phones the currencies stand on one side of it, the map on the other.
    const last = uim.stageWidth - MAP - width;
    this.position.set(Capability.mobileUI ? Math.min(Math.max(middle, COINS), last) : middle, this.top0);
  }

  override onResize(): void {
    this.setresize();
  }

  protected override closed(): void {
    this.ui?.preDis();
    this.ui = null;
  }
}
