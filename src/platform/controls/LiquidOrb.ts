/*
 * Draws its shapes once in the constructor and afterwards only moves two of them, so a frame costs
 * two position changes. The fill level and the running time are the whole state: `ratio` sets the
 * height, the clock adds to the time, and both end in `moveSurface`, which works out the places
 * afresh from the two. `fillTo` tweens `ratio` and so takes the same path.
 */
import { Color, FillGradient, Graphics } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { Ease } from '#platform/services/ease';
import { Tween } from '#platform/services/Tween';
import { View } from '#platform/ui/View';

/** A ball of glass filled to a level, with a moving surface: health and inner power. */
export class LiquidOrb extends View {
  /**
   * The order of these fields is the order of drawing: the liquid over the dark back, the paler
   * wave over the liquid, the glass over both.
   */
  private readonly back = this.addChild(new Graphics());
  private readonly liquid = this.addChild(new Graphics());
  private readonly light = this.addChild(new Graphics());
  private readonly glass = this.addChild(new Graphics());
  private readonly ball = this.addChild(new Graphics());
  private filled = 0;
  private time = 0;

  constructor(
    private readonly radius: number,
    private readonly colour: number,
  ) {
    super();
    this.eventMode = 'none';
    this.draw();
    clock.onFrame((elapsed) => {
      this.time += elapsed;
      this.moveSurface();
    }, this);
  }

  /** 0 empty, 1 full. */
  get ratio(): number {
    return this.filled;
  }

  set ratio(ratio: number) {
    // Kept within 0 and 1, so a ratio of 1.3 from a value above its maximum shows a full ball.
    this.filled = Math.max(0, Math.min(1, ratio));
    this.moveSurface();
  }

  /** Flows to a level. */
  fillTo(ratio: number, time = 200): void {
    Tween.get<LiquidOrb>(this, { replace: true }).to({ ratio }, time, Ease.quadOut);
  }

  /** Two long waves drawn once; moving them sideways makes the surface roll. */
  private draw(): void {
    const { radius, colour } = this;
    const size = radius * 2;
    const shade = (part: number): string => {
      const [r, g, b] = new Color(colour).toArray() as [number, number, number];
      return new Color([r * part, g * part, b * part]).toHex();
    };
    // Bright at the surface, deep at the ground.
    const depth = new FillGradient({
      type: 'linear',
      start: { x: 0, y: 0 },
      end: { x: 0, y: 1 },
      colorStops: [
        { offset: 0, color: shade(1.25) },
        { offset: 0.3, color: shade(0.95) },
        { offset: 1, color: shade(0.42) },
      ],
    });
    // A wave is as long as the ball is wide, and three of them stand side by side. A shift by up
    // to one width thus never bares an end, and the jump back is not seen. The floor at 1.2 widths
    // stays below the ball even when it is full.
    const wave = (shape: Graphics, height: number, shift: number, alpha: number): void => {
      shape.moveTo(0, size * 1.2);
      for (let x = 0; x <= size * 3; x += size / 16) {
        shape.lineTo(x, height * Math.sin((x / size) * 2 * Math.PI + shift));
      }
      shape
        .lineTo(size * 3, size * 1.2)
        .closePath()
        .fill({ fill: depth, alpha });
    };
    wave(this.light, radius * 0.07, 2, 0.45);
    wave(this.liquid, radius * 0.06, 0, 1);
    // Darker towards the rim, with the light of the room above.
    this.back.circle(radius, radius, radius).fill({ color: 0x0c0806, alpha: 0.85 });
    // The strokes are wider than the steps between them, 0.06 against 0.028 of the radius, so they
    // overlap into a soft shadow.
    for (let rim = 0; rim < 8; rim++) {
      this.glass
        .circle(radius, radius, radius * (1 - rim * 0.028))
        .stroke({ color: 0x000000, alpha: 0.42 - rim * 0.05, width: radius * 0.06 });
    }
    this.glass
      .ellipse(radius * 0.74, radius * 0.36, radius * 0.4, radius * 0.18)
      .fill({ color: 0xffffff, alpha: 0.16 })
      .ellipse(radius * 0.62, radius * 0.3, radius * 0.2, radius * 0.08)
      .fill({ color: 0xffffff, alpha: 0.3 })
      .ellipse(radius * 1.2, radius * 1.76, radius * 0.36, radius * 0.08)
      .fill({ color: 0xffffff, alpha: 0.1 });
    this.ball.circle(radius, radius, radius).fill(0xffffff);
    // Cuts the wide waves to the circle.
    this.mask = this.ball;
  }

  private moveSurface(): void {
    const size = this.radius * 2;
    // An empty ball gets a little extra depth, or the crests would still show: with radius 100 the
    // liquid lies at 210 and its crests reach 204, below the ground at 200.
    const y = size * (1 - this.filled) + (this.filled === 0 ? this.radius * 0.1 : 0);
    // The waves roll against each other: at time 3000 `roll` is 0.25, which puts the liquid at
    // -0.25 widths and the light at -0.75.
    const roll = (this.time / 2400) % 1;
    this.liquid.position.set(-roll * size, y);
    this.light.position.set((roll - 1) * size, y - this.radius * 0.04);
  }

  protected override naturalWidth(): number {
    return this.radius * 2;
  }

  protected override heightFor(): number {
    return this.radius * 2;
  }
}
