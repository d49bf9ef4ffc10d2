import { NineSliceSprite, Sprite, type Texture, TilingSprite } from 'pixi.js';
import type { PictureSource } from '#platform/services/resources/PictureSource';
import { resources } from '#platform/services/resources/ResourceManager';
import { Plate } from './Plate';
import { defineValues } from './values';
import { View } from './View';

/** Where pictures come from; tests give their own. */
export const pictures: { source: PictureSource } = { source: resources };

type Drawing = Sprite | NineSliceSprite | TilingSprite;

const unknownSize = 60;

/**
 * A picture by resource name ("btn_up", "common_json.btn_up"), by address, or a texture. It has the picture's size
 * unless it is given one, and then stretches; a picture with borders keeps its edges. One that can't be had shows as a
 * plate with its name.
 */
export class Picture extends View {
  /** Repeats the picture instead of stretching it. */
  declare tiled: boolean;
  private wanted: string | Texture | null = null;
  private texture: Texture | null = null;
  private missing = false;
  private drawing: Drawing | undefined;
  private plate: Plate | undefined;
  private letGo: (() => void) | undefined;

  constructor(source: string | Texture | null = null) {
    super();
    this.source = source;
  }

  get source(): string | Texture | null {
    return this.wanted;
  }

  set source(source: string | Texture | null | undefined) {
    const wanted = source || null;
    if (wanted === this.wanted) return;
    this.wanted = wanted;
    const letGoOld = this.letGo;
    this.letGo = undefined;
    if (typeof wanted === 'string') this.load(wanted);
    else this.take(wanted, false);
    letGoOld?.();
  }

  /** The last picture stays until the next one is there: nothing flickers. */
  private load(name: string): void {
    const stop = pictures.source.use(name, (texture) => {
      if (this.wanted === name) this.take(texture, !texture);
    });
    const untie = this.own(stop);
    this.letGo = () => {
      untie();
      stop();
    };
  }

  private take(texture: Texture | null, missing: boolean): void {
    this.texture = texture;
    this.missing = missing;
    this.redraw();
  }

  /** Whether there is something to draw: a texture that has arrived. */
  get loaded(): boolean {
    return this.texture !== null;
  }

  private redraw(): void {
    const { texture, drawing } = this;
    if (texture && drawing instanceof this.kind) drawing.texture = texture;
    else {
      drawing?.destroy();
      this.drawing = texture ? this.addChild(new this.kind({ texture, roundPixels: true })) : undefined;
    }
    this.showPlate();
    this.invalidate();
  }

  private get kind(): new (options: {
    texture: Texture;
    roundPixels: boolean;
  }) => Drawing {
    if (this.tiled) return TilingSprite;
    return this.texture?.defaultBorders ? NineSliceSprite : Sprite;
  }

  private showPlate(): void {
    this.plate?.dispose();
    this.plate =
      this.missing && typeof this.wanted === 'string' ? this.addChild(new Plate(this.wanted)) : undefined;
  }

  protected override naturalWidth(): number {
    return this.texture?.width ?? (this.missing ? unknownSize : 0);
  }

  protected override heightFor(_width: number): number {
    return this.texture?.height ?? (this.missing ? unknownSize : 0);
  }

  protected override arrange(width: number, height: number): void {
    this.drawing?.setSize(width, height);
    this.plate?.setSize(width, height);
  }
}

defineValues(Picture, { tiled: false }, (picture) => picture['redraw']());
