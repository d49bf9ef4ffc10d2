import { Container, Graphics, GraphicsContext, Sprite, Texture } from 'pixi.js';
import type { CallBack0 } from '#logic/CallBack';
import { Pool } from '#platform/services/Pool';
import { DirectionType } from '../DirectionType';
import type { GameTime } from '../GameTime';
import { Action } from './Action';
import { CacheManager } from './CacheManager';
import { drawOrder, Part } from './Part';
import type { Clip, Reach, Sheet } from './Sheet';

interface Layer {
  model: number;
  sprite: Sprite;
  sheet: Sheet | null;
  clip: Clip | undefined;
  release: () => void;
}

/** Stands in for a body that is still loading. */
const plainFigure = new GraphicsContext()
  .ellipse(0, -30, 13, 30)
  .circle(0, -68, 10)
  .fill({ color: 0x10141a, alpha: 0.45 });

/** A figure put together from the sheets of its parts, all moving in step. Pooled: `create` and `dispose`. */
export class AnimationPlayer extends Container {
  static readonly LOOP = -1;
  private static readonly pool = new Pool(() => new AnimationPlayer());

  /** Passes of the action; `LOOP` for ever. */
  playMaxCount = AnimationPlayer.LOOP;
  /** Runs once, after the last pass. */
  endHandler: CallBack0 | null = null;
  /** In windows figures are drawn large, nothing waits its turn to load, and no plain figure stands in. */
  inUI = false;
  /** How much faster than drawn the action plays. */
  pace = 1;
  /** Told when a sheet arrives: the figure may have grown. */
  changed: (() => void) | null = null;
  private readonly layers = new Map<number, Layer>();
  private standIn: Graphics | null = null;
  private action: number = Action.STAND;
  private dir: number = DirectionType.DOWN;
  private frame = 0;
  private spent = 0;
  private passes = 0;
  private hasEnded = false;

  constructor() {
    super();
    this.eventMode = 'none';
  }

  static create(): AnimationPlayer {
    return AnimationPlayer.pool.pop();
  }

  /** Shows a model as a part; 0 takes the part off. */
  addType(part: number, model: number, _option?: unknown): void {
    if (this.layers.get(part)?.model === model) return;
    this.removeType(part);
    if (!(model > 0)) return;
    const sprite = new Sprite(Texture.EMPTY);
    const layer: Layer = { model, sprite, sheet: null, clip: undefined, release: () => {} };
    this.layers.set(part, layer);
    this.arrange();
    if (part === Part.BODY && !this.inUI) this.standInFor();
    const sheets = CacheManager.Instance;
    layer.release = sheets[this.inUI ? 'useLarge' : 'use'](model, (sheet) => {
      if (this.layers.get(part) !== layer) return;
      layer.sheet = sheet;
      if (part === Part.BODY && sheet) this.endStandIn();
      if (part === Part.MOUNT) this.showAll();
      else this.cut(part, layer);
      this.changed?.();
    });
  }

  removeType(part: number): void {
    const layer = this.layers.get(part);
    if (!layer) return;
    this.layers.delete(part);
    layer.release();
    layer.sprite.destroy();
    if (part === Part.BODY) this.endStandIn();
    if (part === Part.MOUNT) this.showAll();
  }

  /** Pixels from the ground to the top of the standing or riding figure; 0 while nothing is loaded. */
  get bodyHeight(): number {
    const figure = this.layers.get(Part.BODY)?.sheet ?? this.lead?.sheet;
    return figure?.height(this.isRiding ? Action.RIDE : Action.STAND) ?? 0;
  }

  /** How far it reaches from its feet as it stands now; none while nothing is loaded. */
  get reach(): Reach | undefined {
    const first = this.layers.get(Part.BODY) ?? this.layers.values().next().value;
    return first?.sheet?.reach(this.action, this.dir);
  }

  get currentAction(): number {
    return this.action;
  }

  /** Milliseconds from the start of the action until its blow lands. */
  get hitTime(): number {
    const clip = this.lead?.clip;
    return clip ? (clip.hit * clip.frameTime) / this.pace : 0;
  }

  /** Milliseconds of one pass of the action. */
  get actionTime(): number {
    const clip = this.lead?.clip;
    return clip ? (clip.frames.length * clip.frameTime) / this.pace : 0;
  }

  /** The same action goes on unless `restart` is set; turning never interrupts it. */
  setAction(action: number, dir: number = this.dir, restart = false): void {
    const starts = restart || action !== this.action;
    if (!starts && dir === this.dir) return;
    this.action = action;
    this.dir = dir;
    if (starts) {
      this.frame = this.spent = this.passes = 0;
      this.hasEnded = false;
    }
    this.showAll();
  }

  /** Moves the action on by the frame's time. */
  render({ elapsedGameTime }: GameTime): void {
    const clip = this.lead?.clip;
    if (!clip || this.hasEnded || clip.frames.length === 0) return;
    this.spent += elapsedGameTime * this.pace;
    if (this.spent < clip.frameTime) return;
    const passed = Math.floor(this.spent / clip.frameTime);
    this.spent -= passed * clip.frameTime;
    const next = this.frame + passed;
    const length = clip.frames.length;
    this.passes += Math.floor(next / length);
    if (this.playMaxCount >= 0 && this.passes >= Math.max(1, this.playMaxCount)) {
      this.hasEnded = true;
      this.frame = length - 1;
    } else this.frame = next % length;
    for (const layer of this.layers.values()) this.show(layer);
    if (this.hasEnded) this.endHandler?.run();
  }

  /** Back to the pool, without its sheets. */
  dispose(): void {
    if (this.destroyed) return;
    this.reset();
    this.keep();
  }

  protected keep(): void {
    AnimationPlayer.pool.push(this);
  }

  private reset(): void {
    this.removeFromParent();
    for (const part of this.layers.keys()) this.removeType(part);
    this.playMaxCount = AnimationPlayer.LOOP;
    this.endHandler = this.changed = null;
    this.inUI = false;
    this.pace = 1;
    this.action = Action.STAND;
    this.dir = DirectionType.DOWN;
    this.frame = this.spent = this.passes = 0;
    this.hasEnded = false;
    this.position.set(0, 0);
    this.scale.set(1, 1);
    this.alpha = 1;
    this.tint = 0xffffff;
    this.zIndex = 0;
    this.visible = true;
    this.blendMode = 'inherit';
    this.eventMode = 'none';
  }

  /** On a mount everybody sits, whatever the mount does. */
  private get isRiding(): boolean {
    return !!this.layers.get(Part.MOUNT)?.sheet;
  }

  private showAll(): void {
    for (const [part, layer] of this.layers) this.cut(part, layer);
  }

  private cut(part: number, layer: Layer): void {
    const sits = this.isRiding && part !== Part.MOUNT;
    layer.clip = layer.sheet?.clip(sits ? Action.RIDE : this.action, this.dir);
    this.show(layer);
  }

  /** The part whose frames set the pace. */
  private get lead(): Layer | undefined {
    const first = this.layers.get(this.isRiding ? Part.MOUNT : Part.BODY);
    if (first?.clip) return first;
    for (const layer of this.layers.values()) if (layer.clip) return layer;
    return undefined;
  }

  private show({ sprite, clip }: Layer): void {
    const texture = clip?.frames[clip.frames.length > 0 ? this.frame % clip.frames.length : 0];
    if (!clip || !texture) {
      sprite.texture = Texture.EMPTY;
      return;
    }
    if (sprite.texture !== texture) sprite.texture = texture;
    const side = clip.mirrored ? -1 : 1;
    if (sprite.scale.x !== side) sprite.scale.x = side;
  }

  private arrange(): void {
    let at = 0;
    for (const part of drawOrder) {
      const sprite = this.layers.get(part)?.sprite;
      if (sprite) this.addChildAt(sprite, at++);
    }
  }

  private standInFor(): void {
    this.standIn ??= new Graphics(plainFigure);
    this.addChild(this.standIn);
  }

  private endStandIn(): void {
    this.standIn?.destroy();
    this.standIn = null;
  }
}
