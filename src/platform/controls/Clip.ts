import { clock } from '#platform/services/Clock';
import { View } from '#platform/ui/View';

/** Many small steps add up to a hair less than one large one. */
const rounding = 1e-6;

/** Plays numbered frames by the clock; kinds of clips say how a frame looks. */
export abstract class Clip extends View {
  private rate = 12;
  private passTime: number | undefined;
  private frame = 0;
  private drawn = -1;
  private passes = 0;
  private stopClock: (() => void) | undefined;

  /** 0 while the frames are still on their way. */
  abstract get totalFrames(): number;
  protected abstract showFrame(frame: number): void;

  /** Counted from 0. */
  get currentFrame(): number {
    return Math.floor(this.frame + rounding);
  }

  get playing(): boolean {
    return this.stopClock !== undefined;
  }

  /** Frames a second. */
  get frameRate(): number {
    return this.passTime === undefined ? this.rate : (this.totalFrames * 1000) / this.passTime;
  }

  set frameRate(rate: number) {
    this.rate = rate;
    this.passTime = undefined;
  }

  /** Sets the rate so that one pass lasts so many milliseconds, however many frames come. */
  set duration(ms: number) {
    this.passTime = Math.max(1, ms);
  }

  /** Plays on from the current frame: -1 loops. Asked before the frames are there, it starts with them. */
  play(times = -1): void {
    this.passes = times;
    this.refresh();
    this.stopClock ??= clock.onFrame((elapsed) => this.step(elapsed), this);
  }

  stop(): void {
    this.stopClock?.();
    this.stopClock = undefined;
  }

  gotoAndPlay(frame: number, times = -1): void {
    this.frame = frame;
    this.play(times);
  }

  /** The last pass is over. The last frame stays. */
  onComplete(handler: () => void): () => void {
    this.on('complete', handler);
    return () => void this.off('complete', handler);
  }

  /** Draws the current frame unless it shows already. */
  protected refresh(force = false): void {
    const frame = Math.min(this.currentFrame, this.totalFrames - 1);
    if (frame < 0 || (frame === this.drawn && !force)) return;
    this.drawn = frame;
    this.showFrame(frame);
  }

  private step(elapsed: number): void {
    const { totalFrames } = this;
    if (totalFrames === 0) return;
    this.frame += (elapsed * this.frameRate) / 1000;
    const ended = Math.floor((this.frame + rounding) / totalFrames);
    if (ended > 0) {
      if (this.passes > 0) this.passes = Math.max(0, this.passes - ended);
      if (this.passes === 0) {
        this.frame = totalFrames - 1;
        this.stop();
        this.refresh();
        this.emit('complete');
        return;
      }
      this.frame %= totalFrames;
    }
    this.refresh();
  }
}
