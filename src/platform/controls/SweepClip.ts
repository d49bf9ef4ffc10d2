import { Graphics } from 'pixi.js';
import { Clip } from './Clip';
import { sectorPath } from './sector';

/** The shade over a skill that cools down: 36 frames, in which the shade goes clockwise from the top. */
export class SweepClip extends Clip {
  readonly totalFrames = 36;
  private readonly shade = this.addChild(new Graphics());
  private readonly area = this.addChild(new Graphics());

  /** A round shade, or one with straight corners, `size` pixels wide. */
  constructor(
    private readonly size: number,
    round = false,
  ) {
    super();
    this.eventMode = 'none';
    const middle = size / 2;
    if (round) this.area.circle(middle, middle, middle).fill(0xffffff);
    else this.area.rect(0, 0, size, size).fill(0xffffff);
    this.shade.mask = this.area;
    this.refresh();
  }

  protected showFrame(frame: number): void {
    const middle = this.size / 2;
    const sector = { x: middle, y: middle, radius: this.size, from: (frame + 1) * 10, to: 360 };
    this.shade.clear();
    if (frame < 35) sectorPath(this.shade, sector).fill({ color: 0x000000, alpha: 0.6 });
  }

  protected override naturalWidth(): number {
    return this.size;
  }

  protected override heightFor(): number {
    return this.size;
  }
}
