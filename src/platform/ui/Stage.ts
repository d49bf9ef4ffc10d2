import { type Container, type Renderer, updateRenderGroupTransforms } from 'pixi.js';
import type { StageSize } from '#platform/host/screen';
import { FrameQueue } from './FrameQueue';
import { Group } from './Group';
import { guardTaps } from './touch';
import { widenTouches } from './widenTouches';

/** The part of the stage that notches and rounded corners leave free: its insets and its size. */
export interface SafeArea {
  safeLeft: number;
  safeTop: number;
  safeRight: number;
  safeBottom: number;
  safeWidth: number;
  safeHeight: number;
}

/** The root of all views. It knows the screen; the clock decides when it draws. */
export class Stage extends Group implements SafeArea {
  safeLeft = 0;
  safeTop = 0;
  safeRight = 0;
  safeBottom = 0;
  safeWidth = 0;
  safeHeight = 0;
  #active = true;
  readonly #sizeHandlers = new Set<() => void>();
  readonly #activeHandlers = new Set<(active: boolean) => void>();

  constructor(readonly renderer: Renderer) {
    super();
    guardTaps(this);
    widenTouches(this);
  }

  /** False while the page is in the background. */
  get active(): boolean {
    return this.#active;
  }

  set active(active: boolean) {
    if (active === this.#active) return;
    this.#active = active;
    for (const handler of this.#activeHandlers) handler(active);
  }

  onActive(handler: (active: boolean) => void): () => void {
    this.#activeHandlers.add(handler);
    return () => void this.#activeHandlers.delete(handler);
  }

  onResize(handler: () => void): () => void {
    this.#sizeHandlers.add(handler);
    return () => void this.#sizeHandlers.delete(handler);
  }

  /** Takes a stage size, drawn with as many pixels as the screen has for it, so that texts stay sharp. */
  resize({ stageWidth, stageHeight, displayWidth, displayHeight }: StageSize, pixelRatio = 1): void {
    const scale = Math.max(displayWidth / stageWidth, displayHeight / stageHeight) || 1;
    this.renderer.resize(stageWidth, stageHeight, Math.min(scale * pixelRatio, 3));
    this.setSize(stageWidth, stageHeight);
    this.setSafeArea({
      left: this.safeLeft,
      top: this.safeTop,
      right: this.safeRight,
      bottom: this.safeBottom,
    });
    for (const handler of this.#sizeHandlers) handler();
  }

  setSafeArea(inset: { left: number; top: number; right: number; bottom: number }): void {
    this.safeLeft = inset.left;
    this.safeTop = inset.top;
    this.safeRight = inset.right;
    this.safeBottom = inset.bottom;
    this.safeWidth = this.width - inset.left - inset.right;
    this.safeHeight = this.height - inset.top - inset.bottom;
  }

  /** Lays out what is due and destroys what has ended. */
  settleAll(): void {
    FrameQueue.instance.flush();
    // Hit tests read them, and must find what was moved since the last frame.
    if (this.renderGroup) updateRenderGroupTransforms(this.renderGroup, true);
  }

  draw(): void {
    FrameQueue.instance.flush();
    this.renderer.render(this);
  }

  /** The centre of a view in pixels of the page. */
  where(view: Container): { x: number; y: number } {
    this.settleAll();
    const { x, y, width, height } = view.getBounds();
    const canvas = this.renderer.canvas as HTMLCanvasElement;
    const box = canvas.getBoundingClientRect();
    return {
      x: box.left + ((x + width / 2) * box.width) / this.width,
      y: box.top + ((y + height / 2) * box.height) / this.height,
    };
  }
}
