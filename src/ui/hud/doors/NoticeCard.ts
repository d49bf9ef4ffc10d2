import { Capability } from '#logic/Capability';
import { skinned } from '#platform/ui/skin/skinned';
import { UIBase } from '#ui/framework/UIBase';
import { insetsOf } from '#ui/framework/stage';
import { besideTasks, sharePlace } from '../units/onePlace';

/** Below the activity column, left of the tips there. */
const DESKTOP = { right: 484, top: 160 };
const GAP = 4;

/** A small card that tells of something near the hero's time or place, with the way there. */
export abstract class NoticeCard extends skinned(UIBase, 'NoticeCardSkin') {
  protected override myCreated(): void {
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => this.close(), this.closeBtn);
  }

  protected abstract go(): void;
  protected abstract close(): void;

  /** How many cards stand above it on desktops. */
  protected get row(): number {
    return 0;
  }

  override onResize(width: number): void {
    const right = width - insetsOf(this).right - DESKTOP.right - this.width;
    if (Capability.mobileUI) this.position.copyFrom(besideTasks(this));
    else this.position.set(right, DESKTOP.top + this.row * (this.height + GAP));
    sharePlace(this);
  }
}
