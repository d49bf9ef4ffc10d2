/** Light painted on a canvas: glows, sparks, arcs, rings and bolts. Everything adds up where it overlaps. */
import { createCanvas, type Canvas, type SKRSContext2D } from '@napi-rs/canvas';

export type Point = readonly [x: number, y: number];

const spots = new Map<string, Canvas>();

/** A soft round spot of a colour, white-hot in its middle. */
function spot(color: string, core: number): Canvas {
  const key = `${color} ${core}`;
  let canvas = spots.get(key);
  if (!canvas) {
    canvas = createCanvas(64, 64);
    const g = canvas.getContext('2d');
    const light = g.createRadialGradient(32, 32, 0, 32, 32, 32);
    light.addColorStop(0, core ? `rgba(255,255,255,${core})` : `${color}ff`);
    light.addColorStop(0.22, `${color}cc`);
    light.addColorStop(0.55, `${color}44`);
    light.addColorStop(1, `${color}00`);
    g.fillStyle = light;
    g.fillRect(0, 0, 64, 64);
    spots.set(key, canvas);
  }
  return canvas;
}

export class Brush {
  constructor(
    readonly g: SKRSContext2D,
    /** The feet of whoever bears the effect. */
    private readonly x: number,
    private readonly y: number,
  ) {
    g.globalCompositeOperation = 'lighter';
    g.lineCap = 'round';
    g.lineJoin = 'round';
  }

  /** A glow; places are measured from the feet, y upwards. */
  glow([x, y]: Point, radius: number, color: string, { alpha = 1, core = 0.9, flat = 1 } = {}): void {
    if (radius <= 0 || alpha <= 0) return;
    this.g.globalAlpha = Math.min(1, alpha);
    this.g.drawImage(
      spot(color, core),
      this.x + x - radius,
      this.y - y - radius * flat,
      radius * 2,
      radius * 2 * flat,
    );
    this.g.globalAlpha = 1;
  }

  /** A line of light: wide and faint, then narrow and bright. */
  line(points: Point[], width: number, color: string, alpha = 1): void {
    if (alpha <= 0 || width <= 0) return;
    const { g } = this;
    for (const [w, a, c] of [
      [width * 3, 0.16, color],
      [width * 1.6, 0.4, color],
      [width * 0.6, 0.95, '#ffffff'],
    ] as const) {
      g.globalAlpha = Math.min(1, a * alpha);
      g.strokeStyle = c;
      g.lineWidth = w;
      g.beginPath();
      points.forEach(([x, y], i) =>
        i ? g.lineTo(this.x + x, this.y - y) : g.moveTo(this.x + x, this.y - y),
      );
      g.stroke();
    }
    g.globalAlpha = 1;
  }

  /** The trail of a blade: a crescent on an ellipse, thickest behind its head. */
  crescent(at: Point, [rx, ry]: Point, [from, to]: Point, width: number, color: string, alpha = 1): void {
    if (alpha <= 0) return;
    const { g } = this;
    const steps = 26;
    for (const [k, a, c] of [
      [1.5, 0.3, color],
      [1, 0.55, color],
      [0.36, 0.95, '#ffffff'],
    ] as const) {
      g.globalAlpha = Math.min(1, a * alpha);
      g.fillStyle = c;
      g.beginPath();
      for (let i = 0; i <= steps * 2; i++) {
        const out = i <= steps;
        const t = out ? i / steps : 2 - i / steps;
        const angle = from + (to - from) * t;
        const thick = out ? 0 : width * k * Math.sin(Math.min(1, t * 1.08) ** 1.6 * Math.PI) ** 0.8;
        const x = this.x + at[0] + Math.cos(angle) * (rx - thick);
        const y = this.y - at[1] - Math.sin(angle) * (ry - thick * (ry / rx));
        if (i) g.lineTo(x, y);
        else g.moveTo(x, y);
      }
      g.fill();
    }
    g.globalAlpha = 1;
  }

  /** Goes on with the outline of a shape. */
  to(x: number, y: number, first = false): void {
    if (first) this.g.moveTo(this.x + x, this.y - y);
    else this.g.lineTo(this.x + x, this.y - y);
  }

  /** A ring lying on the ground, or standing when it is not flat. */
  ring(at: Point, radius: number, width: number, color: string, { alpha = 1, flat = 0.62 } = {}): void {
    const points = Array.from({ length: 49 }, (_, i): Point => {
      const a = (i / 48) * Math.PI * 2;
      return [at[0] + Math.cos(a) * radius, at[1] + Math.sin(a) * radius * flat];
    });
    this.line(points, width, color, alpha);
  }
}
