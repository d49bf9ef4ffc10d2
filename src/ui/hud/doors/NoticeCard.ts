import { Capability } from '#logic/Capability';
import { skinned } from '#platform/ui/skin/skinned';
import { shieldPresses } from '#ui/framework/lateTaps';
import { UIBase } from '#ui/framework/UIBase';
import { besideTasks, sharePlace } from '../units/onePlace';

/** Below the activity column and the news that run there. */
const TOP = 180;
/** Half of what the hero's name takes in the middle. */
const NAME = 56;
const GAP = 4;
/** Talks, and what stands beside the tasks, end there. */
const BESIDE_TASKS = 420;

/** A small card that tells of something near the hero's time or place, with the way there. */
export abstract class NoticeCard extends skinned(UIBase, 'NoticeCardSkin') {
  protected override myCreated(): void {
    // A tap on its ground is no tap on the world behind.
    this.eventMode = 'static';
    shieldPresses(this);
    this.addAutoEventListener(() => this.go(), this.btn_go);
    this.addAutoEventListener(() => this.close(), this.closeBtn);
  }

  protected abstract go(): void;
  protected close(): void {
    this.closeUI();
  }

  /** How many cards came before it on desktops. */
  protected get row(): number {
    return 0;
  }

  /** The others are left of the first, if they have room there, or below it. */
  private stand(x: number): void {
    const left = x - this.width - GAP;
    const isBeside = this.row > 0 && left >= BESIDE_TASKS;
    const below = this.row - Number(isBeside);
    this.position.set(isBeside ? left : x, TOP + below * (this.height + GAP));
  }

  override onResize(width: number): void {
    if (Capability.mobileUI) this.position.copyFrom(besideTasks(this));
    else this.stand(Math.max(BESIDE_TASKS, Math.floor(width / 2) - NAME - this.width));
    sharePlace(this);
  }
}
