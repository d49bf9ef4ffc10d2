import { Rectangle, Texture } from 'pixi.js';
import type { AnimationSheet } from '#platform/AnimationSheet';
import { Action } from './Action';

/** One action in one direction, ready to show. */
export interface Clip {
  /** Each is placed about the figure's feet by itself. */
  frames: readonly Texture[];
  /** Milliseconds for a frame. */
  frameTime: number;
  /** The frame at which a blow lands. */
  hit: number;
  /** Drawn for the opposite side: show it mirrored. */
  mirrored: boolean;
}

/** A box about the feet of a figure. */
export interface Reach {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

/** An animation sheet with its picture, cut into frames as they are needed. */
export class Sheet {
  /** Bytes that the picture takes. */
  readonly size: number;
  /** The place of each frame about the feet, in the figure's pixels. */
  private readonly boxes: readonly Rectangle[];
  private readonly textures: Texture[] = [];
  private readonly clips = new Map<number, Clip>();
  private readonly heights = new Map<number, number>();

  constructor(
    private readonly data: AnimationSheet,
    private readonly picture: Texture,
  ) {
    this.size = picture.source.pixelWidth * picture.source.pixelHeight * 4;
    const { frames, fine = 1 } = data;
    this.boxes = frames.map(
      ([, , width, height, x, y]) => new Rectangle(x / fine, y / fine, width / fine, height / fine),
    );
  }

  /** How far the figure reaches above its feet in an action, in pixels. */
  height(action: number = Action.STAND): number {
    let height = this.heights.get(action);
    if (height === undefined) {
      const frames = Object.values(this.action(action)?.directions ?? {}).flat();
      height = Math.max(0, ...frames.map((frame) => -(this.boxes[frame]?.top ?? 0)));
      this.heights.set(action, height);
    }
    return height;
  }

  /** How far the frames of a direction reach from the feet; none without frames. */
  reach(action: number, dir: number): Reach | undefined {
    const directions = this.action(action)?.directions ?? {};
    const numbers = directions[dir] ?? Object.values(directions)[0] ?? [];
    const boxes = numbers.flatMap((number) => this.boxes[number] ?? []);
    if (boxes.length === 0) return undefined;
    return {
      left: Math.min(...boxes.map((box) => box.left)),
      right: Math.max(...boxes.map((box) => box.right)),
      top: Math.min(...boxes.map((box) => box.top)),
      bottom: Math.max(...boxes.map((box) => box.bottom)),
    };
  }

  has(action: number): boolean {
    return action in this.data.actions;
  }

  /** A missing action shows the figure standing, a missing direction its mirror, else whatever there is. */
  clip(action: number, dir: number): Clip {
    const key = action * 16 + dir;
    let clip = this.clips.get(key);
    if (!clip) {
      clip = this.cut(action, dir);
      this.clips.set(key, clip);
    }
    return clip;
  }

  destroy(): void {
    for (const texture of this.textures) texture?.destroy();
    this.clips.clear();
  }

  private action(action: number) {
    const { actions } = this.data;
    return actions[action] ?? actions[Action.STAND] ?? Object.values(actions)[0];
  }

  private cut(action: number, dir: number): Clip {
    const found = this.action(action);
    const directions = found?.directions ?? {};
    const mirror = (8 - dir) % 8;
    const mirrored = !directions[dir] && !!directions[mirror];
    const numbers = directions[dir] ?? directions[mirror] ?? Object.values(directions)[0] ?? [];
    return {
      frames: numbers.map((number) => this.texture(number)),
      frameTime: 1000 / (found?.rate || this.data.rate || 10),
      hit: found?.hit ?? Math.floor(numbers.length / 2),
      mirrored,
    };
  }

  private texture(number: number): Texture {
    const [x = 0, y = 0, width = 0, height = 0] = this.data.frames[number] ?? [];
    const trim = this.boxes[number] ?? new Rectangle();
    // The trim places the frame about the sprite's origin, so that playing never moves the sprite.
    return (this.textures[number] ??= new Texture({
      source: this.picture.source,
      frame: new Rectangle(x, y, width, height),
      orig: new Rectangle(0, 0, trim.width, trim.height),
      trim,
    }));
  }
}
