import { Container, Graphics, Sprite, Text, Texture } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { Tween } from '#platform/services/Tween';
import { sharedStyle } from '#platform/ui/text/format';
import { textFilter } from '#platform/ui/text/filter';
import { Layer, sceneLayers } from '../SceneLayers';

/** A line of an entity's name block. */
export interface InfoLine {
  text: string;
  colour: number;
}

const NAME_SIZE = 16;
/** Names of a crowd on one cell don't climb out of sight. */
const HIGHEST_LIFT = 110;
const LINE_HEIGHT = 20;
const BAR_WIDTH = 58;
const BAR_HEIGHT = 5;
const SPEECH_TIME = 3000;
/** A line is one picture: no name and no speech may ask for one that no machine can hold. */
const LONGEST = 120;

/** Names lie over those behind them, the target's over all, and the hero's over that. */
const Rank = { USUAL: 0, TARGET: 10_000, HERO: 20_000 } as const;
/** Whoever moves less keeps his place among them: sorting costs time. */
const ROW_HEIGHT = 32;

/** How light a name is at least, of 255: some colours are too dark for the grounds that they lie on. */
const LEAST_LIGHT = 140;

/** A colour, lightened until it can be read. */
function readable(colour: number): number {
  const [red = 0, green = 0, blue = 0] = [16, 8, 0].map((shift) => (colour >> shift) & 255);
  const light = 0.3 * red + 0.59 * green + 0.11 * blue;
  const white = Math.max(0, (LEAST_LIGHT - light) / (255 - light));
  const mix = (part: number) => Math.round(part + (255 - part) * white);
  return (mix(red) << 16) | (mix(green) << 8) | mix(blue);
}

const shown = (text: string): string => textFilter.pass(text.slice(0, LONGEST));

/**
 * What stands above and below a figure: bar, name lines, speech, the ring underfoot. It lies in layers of its own, so
 * that no figure hides a name, and makes its parts only when they are needed.
 */
export class EntityInfo {
  private readonly above = new Container();
  private readonly below = new Container();
  private readonly lines: Text[] = [];
  private bar: Container | null = null;
  private barBack: Sprite | null = null;
  private barFill: Sprite | null = null;
  private barText: Text | null = null;
  private speech: Text | null = null;
  private endSpeech = (): void => {};
  private ring: Graphics | null = null;
  private top = 0;
  private lifted = 0;
  /** How much room bar and lines take. */
  private tall = 0;
  private isHero = false;
  private isTarget = false;

  /** How high above the feet the block begins. */
  set height(height: number) {
    if (height === this.top) return;
    this.above.y += this.top - height;
    this.top = height;
  }

  /** How high above the feet it ends. */
  get reach(): number {
    return this.top + this.tall;
  }

  /** Lifts the block over what begins at `limit`, and says where it begins itself. */
  endAbove(limit: number): number {
    const foot = this.above.y + this.lifted;
    this.lifted = Math.min(Math.max(0, foot - limit), HIGHEST_LIFT);
    this.above.y = foot - this.lifted;
    return this.above.y - this.tall;
  }

  addToView(): void {
    sceneLayers.getLayer(Layer.NAMES).addChild(this.above);
    if (this.below.children.length > 0) sceneLayers.getLayer(Layer.GROUND_EFFECTS).addChild(this.below);
  }

  /** Over all names, also of those who come later. */
  rise(): void {
    this.isHero = true;
    this.sort();
  }

  set chosen(isTarget: boolean) {
    this.isTarget = isTarget;
    this.sort();
  }

  private sort(): void {
    const rank = this.isHero ? Rank.HERO : this.isTarget ? Rank.TARGET : Rank.USUAL;
    this.above.zIndex = rank + Math.round((this.above.y + this.top + this.lifted) / ROW_HEIGHT);
  }

  removeFromView(): void {
    this.above.removeFromParent();
    this.below.removeFromParent();
  }

  set visible(visible: boolean) {
    this.above.visible = this.below.visible = visible;
  }

  place(x: number, y: number): void {
    this.above.position.set(x, y - this.top - this.lifted);
    this.below.position.set(x, y);
    this.sort();
  }

  /** Half the width of bar and lines. */
  get aside(): number {
    return Math.max(BAR_WIDTH, ...this.lines.map(({ width }) => width)) / 2;
  }

  get lineCount(): number {
    return this.lines.length;
  }

  /** Name lines from the lowest up. */
  showLines(lines: readonly InfoLine[]): void {
    lines.forEach(({ text, colour }, at) => {
      const style = sharedStyle({
        size: NAME_SIZE,
        textColor: readable(colour),
        stroke: 1.5,
        strokeColor: 0x0b0d10,
      });
      const line = this.lines[at] ?? this.above.addChild(new Text({ style, anchor: { x: 0.5, y: 1 } }));
      this.lines[at] = line;
      const words = shown(text);
      if (line.style !== style) line.style = style;
      if (line.text !== words) line.text = words;
    });
    for (const line of this.lines.splice(lines.length)) line.destroy();
    this.arrange();
  }

  /** The health bar, filled to a share; null leaves only the text, if there is one. */
  showBar(share: number | null, colour = 0xd8382c, text = ''): void {
    if (share === null && !text) {
      this.bar?.destroy({ children: true });
      if (this.bar) this.bar = this.barBack = this.barFill = this.barText = null;
    } else {
      this.bar ??= this.makeBar();
      if (this.barFill && this.barBack) {
        this.barFill.visible = this.barBack.visible = share !== null;
        this.barFill.tint = colour;
        this.barFill.width = Math.max(0, Math.min(1, share ?? 0)) * BAR_WIDTH;
      }
      this.showBarText(text);
    }
    this.arrange();
  }

  /** A bubble of speech for a few seconds. */
  say(text: string): void {
    this.endSpeech();
    const style = sharedStyle({ size: NAME_SIZE, textColor: 0xfff3d0, stroke: 2, strokeColor: 0x2a1c10 });
    this.speech = this.above.addChild(new Text({ text: shown(text), style, anchor: { x: 0.5, y: 1 } }));
    const cancel = clock.after(SPEECH_TIME, () => this.endSpeech());
    this.endSpeech = () => {
      cancel();
      this.speech?.destroy();
      this.speech = null;
      this.endSpeech = () => {};
    };
    this.arrange();
  }

  /** A marker ellipse underfoot; another one replaces it. */
  addEclipse(radius: number, colour: number, alpha = 1, isFading = false): void {
    this.removeEclipse();
    const ring = new Graphics()
      .ellipse(0, 0, radius, radius / 2)
      .fill({ color: colour, alpha: 0.18 })
      .stroke({ color: colour, width: 2.5 });
    ring.alpha = isFading ? 0 : alpha;
    if (isFading) Tween.get(ring).to({ alpha }, 1000);
    this.ring = this.below.addChild(ring);
    if (this.above.parent) sceneLayers.getLayer(Layer.GROUND_EFFECTS).addChild(this.below);
  }

  removeEclipse(): void {
    this.ring?.destroy();
    this.ring = null;
    this.below.removeFromParent();
  }

  /** Ready for another entity. */
  clear(): void {
    this.endSpeech();
    this.removeEclipse();
    this.showLines([]);
    this.showBar(null);
    this.removeFromView();
    this.height = this.lifted = 0;
    this.isHero = this.isTarget = false;
  }

  private makeBar(): Container {
    const bar = this.above.addChild(new Container());
    const back = (this.barBack = bar.addChild(new Sprite(Texture.WHITE)));
    back.tint = 0x0b0d10;
    back.alpha = 0.75;
    back.setSize(BAR_WIDTH + 2, BAR_HEIGHT + 2);
    this.barFill = bar.addChild(new Sprite(Texture.WHITE));
    this.barFill.position.set(1, 1);
    this.barFill.setSize(BAR_WIDTH, BAR_HEIGHT);
    bar.position.set(-BAR_WIDTH / 2 - 1, -BAR_HEIGHT - 2);
    return bar;
  }

  private showBarText(text: string): void {
    if (!text || !this.bar) {
      this.barText?.destroy();
      this.barText = null;
      return;
    }
    const style = sharedStyle({ size: NAME_SIZE, textColor: 0xffffff, stroke: 1, strokeColor: 0x0b0d10 });
    this.barText ??= this.bar.addChild(new Text({ style, anchor: { x: 0.5, y: 1 }, x: BAR_WIDTH / 2, y: 1 }));
    if (this.barText.text !== text) this.barText.text = text;
  }

  private arrange(): void {
    let y = 0;
    if (this.bar) y -= BAR_HEIGHT + (this.barText ? 20 : 4);
    for (const line of this.lines) {
      line.y = y;
      y -= LINE_HEIGHT;
    }
    this.tall = -y;
    if (this.speech) this.speech.y = y - 6;
  }
}
