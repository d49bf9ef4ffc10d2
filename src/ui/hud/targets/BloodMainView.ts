import { uim } from '#registry';
import type { Entity } from '#scene/entity/Entity';
import { UIBase } from '#ui/framework/UIBase';
import { atTop } from '../units/atTop';
import { BossBloodView } from './BossBloodView';
import { PlayerBloodView } from './PlayerBloodView';
import type { TargetView } from './TargetView';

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
    if (!this.ui) return;
    const { x, width } = atTop(this, this.widest);
    this.ui.width = width;
    this.position.set(x, this.top0);
    this.ui.onResize(uim.stageWidth, uim.stageHeight);
  }

  override onResize(): void {
    this.setresize();
  }

  protected override closed(): void {
    this.ui?.preDis();
    this.ui = null;
  }
}
