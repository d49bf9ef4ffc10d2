import type { PointData } from 'pixi.js';
import { Capability } from '#logic/Capability';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { shieldPresses } from '#ui/framework/lateTaps';
import { UIBase } from '#ui/framework/UIBase';
import { placesOfPhone, sharePlace } from '../units/onePlace';

/** Below the activity column and the news that run there. */
const TOP = 180;
/** Half of what the hero's names take in the middle. */
const NAMES = 72;
const GAP = 4;
/** Talks, and what stands beside the tasks, end there; so far from the right edge the keys begin. */
const [BESIDE_TASKS, KEYS] = [420, 142];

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

  /** The others are farther from the hero than the first, if they have room there, or below it. */
  private inRow(x: number, away: number): PointData {
    const farther = x + Math.sign(away) * (this.width + GAP);
    const hasRoom = farther >= BESIDE_TASKS && farther + this.width <= uim.stageWidth - KEYS;
    const isBeside = this.row > 0 && hasRoom;
    const below = this.row - Number(isBeside);
    return { x: isBeside ? farther : x, y: TOP + below * (this.height + GAP) };
  }

  /** Left of the middle, where the hero mostly is, or right of it. */
  private places(): readonly PointData[] {
    const middle = Math.floor(uim.stageWidth / 2);
    const left = Math.max(BESIDE_TASKS, middle - NAMES - this.width);
    return [this.inRow(left, -1), this.inRow(middle + NAMES, 1)];
  }

  override onResize(_width: number, _height: number): void {
    sharePlace(this, Capability.mobileUI ? placesOfPhone(this) : this.places());
  }
}
