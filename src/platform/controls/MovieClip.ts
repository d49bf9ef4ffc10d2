import { Sprite, type Texture } from 'pixi.js';
import { resources } from '#platform/services/resources/ResourceManager';
import { Clip } from './Clip';

const byNumber = new Intl.Collator('en', { numeric: true }).compare;

/** A clip of pictures: those of an atlas, all or by the beginning of their names. */
export class MovieClip extends Clip {
  private pictures: readonly Texture[] = [];
  private readonly sprite = this.addChild(new Sprite());
  private letGo: (() => void) | undefined;

  get totalFrames(): number {
    return this.pictures.length;
  }

  get frames(): readonly Texture[] {
    return this.pictures;
  }

  set frames(frames: readonly Texture[]) {
    this.pictures = frames;
    this.invalidate();
    this.refresh(true);
  }

  /** Adds its light to what lies below. */
  get additive(): boolean {
    return this.sprite.blendMode === 'add';
  }

  set additive(additive: boolean) {
    this.sprite.blendMode = additive ? 'add' : 'normal';
  }

  /**
   * Takes its frames from an atlas: its address or resource name. With a prefix only the pictures whose names go on
   * with a number. The old frames stay until the new ones are there.
   */
  load(atlas: string, prefix = ''): void {
    const letGoOld = this.letGo;
    const stop = resources.holdSheet(atlas, (sheet) => {
      const names = Object.keys(sheet ?? {}).filter((name) => !prefix || isNumbered(name, prefix));
      this.frames = names.sort(byNumber).map((name) => sheet?.[name] as Texture);
    });
    const untie = this.own(stop);
    this.letGo = () => {
      untie();
      stop();
    };
    letGoOld?.();
  }

  protected showFrame(frame: number): void {
    const texture = this.pictures[frame];
    if (texture) this.sprite.texture = texture;
  }

  protected override naturalWidth(): number {
    return this.pictures[0]?.width ?? 0;
  }

  protected override heightFor(): number {
    return this.pictures[0]?.height ?? 0;
  }
}

const isNumbered = (name: string, prefix: string): boolean =>
  name.startsWith(prefix) && /^_?\d+$/.test(name.slice(prefix.length));
