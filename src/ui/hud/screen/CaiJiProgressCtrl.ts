import { Graphics } from 'pixi.js';
import { sectorPath } from '#platform/controls/sector';
import { clock } from '#platform/services/Clock';
import { Component } from '#platform/ui/Component';
import { skinned } from '#platform/ui/skin/skinned';

/** Something that takes its time: gathering, digging, taking a place. */
export interface Progress {
  /** Seconds in all, and still to go. */
  totalTime: number;
  limitTime: number;
  typeStr: string;
  /** Runs when the time is over, not when it is broken off. */
  callback?: (() => void) | null;
}

/** A ring that closes while the hero is busy. */
export class CaiJiProgressCtrl extends skinned(Component, 'CaiJiProgressSkin') {
  private readonly ring = this.grp_ring.addChild(new Graphics());
  private stopClock: (() => void) | undefined;

  /** What goes on, or has come to its end and not been reset since. */
  get running(): string {
    return this.txt_state.text;
  }

  showProgress({ totalTime, limitTime, typeStr, callback }: Progress): void {
    this.resetState();
    this.visible = true;
    this.txt_state.text = typeStr;
    const end = clock.now + limitTime * 1000;
    const draw = (): void => {
      const left = Math.max(0, end - clock.now);
      this.drawMask(1 - left / (totalTime * 1000));
      if (left > 0) return;
      this.stop();
      callback?.();
    };
    this.stopClock = clock.onFrame(draw, this);
    draw();
  }

  resetState(): void {
    this.stop();
    this.txt_state.text = '';
  }

  private stop(): void {
    this.stopClock?.();
    this.visible = false;
  }

  private drawMask(share: number): void {
    const { width } = this.grp_ring;
    const sector = { x: width / 2, y: width / 2, radius: width / 2, to: share * 360 };
    sectorPath(this.ring.clear(), sector).fill({ color: 0xffc24a, alpha: 0.85 });
  }
}
