/*
 * Puts short labels on the map's label layer, moves them upwards and fades them out over a fixed
 * life. `show` takes a label from the pool and queues it with its starting point. `update` works
 * out place, size and opacity afresh from each label's age, and `end` hands the label back for
 * reuse.
 */
import { BitmapFont, BitmapText } from 'pixi.js';
import { Pool } from '#platform/services/Pool';
import { defaultFont } from '#platform/ui/text/format';
import type { GameTime } from '../GameTime';
import { Layer, sceneLayers } from '../SceneLayers';

const RISE_TIME = 900;
const RISE = 74;
const SIZE = 26;
/** More at once nobody reads. */
const MOST = 60;

/** The looks of floating texts; each has a font of its own, so that a number costs no drawing. */
export const looks = {
  hurt: 0xffffff,
  critical: 0xffb52e,
  ownHurt: 0xff5a46,
  heal: 0x6fe05a,
  note: 0xbfd4e8,
} as const;
export type Look = keyof typeof looks;

interface Rising {
  text: BitmapText;
  age: number;
  x: number;
  y: number;
  drift: number;
  scale: number;
}

/** Numbers and short words that rise from a place on the map and fade. */
export class FloatingText {
  static readonly Instance = new FloatingText();
  private readonly pool = new Pool(() => new BitmapText({ anchor: 0.5 }), MOST);
  private rising: Rising[] = [];
  /**
   * Isn't reset by `clear`; modulo 5 it gives sideways drifts of -26, -13, 0, 13 and 26 pixels in
   * turn.
   */
  private count = 0;
  private isReady = false;

  show(text: string, look: Look, x: number, y: number): void {
    this.prepare();
    // The oldest gives way first, so its label is back in the pool before the next is taken.
    if (this.rising.length >= MOST) this.end(this.rising.shift());
    const label = this.pool.pop();
    label.text = text;
    label.style.fontFamily = `floating-${look}`;
    label.style.fontSize = SIZE;
    sceneLayers.getLayer(Layer.LABELS).addChild(label);
    // Numbers that come together fan out.
    const drift = ((this.count++ % 5) - 2) * 13;
    this.rising.push({ text: label, age: 0, x, y, drift, scale: look === 'critical' ? 1.45 : 1 });
  }

  update({ elapsedGameTime }: GameTime): void {
    if (this.rising.length === 0) return;
    for (const rising of this.rising) {
      rising.age += elapsedGameTime;
      const share = Math.min(1, rising.age / RISE_TIME);
      // Fast at first, then slowing: at half its life a label has risen about 60 of 74 pixels.
      const eased = 1 - (1 - share) ** 2.4;
      // Starts at 1.5 times its size and shrinks to normal in the first seventh, about 129 ms.
      const pop = 1 + 0.5 * Math.max(0, 1 - share * 7);
      rising.text.position.set(rising.x + rising.drift * eased, rising.y - RISE * eased);
      rising.text.scale.set(rising.scale * pop);
      // Opaque until 540 ms, then fading evenly: half gone at 720 ms.
      rising.text.alpha = share < 0.6 ? 1 : (1 - share) / 0.4;
    }
    // All live equally long and queue in order of birth, so the front is always due first.
    while ((this.rising[0]?.age ?? 0) >= RISE_TIME) this.end(this.rising.shift());
  }

  clear(): void {
    for (const rising of this.rising.splice(0)) this.end(rising);
  }

  private end(rising: Rising | undefined): void {
    if (!rising) return;
    rising.text.removeFromParent();
    this.pool.push(rising.text);
  }

  /**
   * The font names installed here must match those that `show` builds.
   */
  private prepare(): void {
    if (this.isReady) return;
    this.isReady = true;
    for (const [look, fill] of Object.entries(looks)) {
      BitmapFont.install({
        name: `floating-${look}`,
        chars: '0123456789+-暴击闪避抗拒吸收',
        style: {
          fontFamily: defaultFont,
          fontSize: SIZE * 1.5,
          fontWeight: 'bold',
          fill,
          stroke: { color: 0x14100c, width: 6, join: 'round' },
        },
      });
    }
  }
}
