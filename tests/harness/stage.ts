/** A stage without a browser: real display tree, layout, events, and pictures of a frame. */
import './pixiNode';
import { writeFileSync } from 'node:fs';
import { CanvasRenderer, type Container, type PointData } from 'pixi.js';
import { clock } from '#platform/services/Clock';
import { FrameQueue } from '#platform/ui/FrameQueue';
import { Stage } from '#platform/ui/Stage';
import { View } from '#platform/ui/View';

/** A place on the stage, or a view, whose centre is meant. */
export type Place = PointData | Container;

/** More than the place: another finger, the right button, a touch screen, a key held. */
export interface Finger {
  pointerId?: number;
  pointerType?: 'mouse' | 'touch';
  button?: number;
  ctrlKey?: boolean;
}

/** What shows where nothing is drawn. */
export const GROUND = 0x2a3038;

export class TestStage {
  readonly root: Stage;

  private constructor(private readonly renderer: CanvasRenderer) {
    this.root = new Stage(renderer);
  }

  static async create(width = 1280, height = 720): Promise<TestStage> {
    const renderer = new CanvasRenderer();
    await renderer.init({ width, height, backgroundColor: GROUND, skipExtensionImports: true });
    mendBlending(renderer);
    const stage = new TestStage(renderer);
    stage.root.resize({ stageWidth: width, stageHeight: height, displayWidth: width, displayHeight: height });
    stage.root.draw();
    return stage;
  }

  add<T extends Container>(view: T): T {
    return this.root.addChild(view);
  }

  press(place: Place, finger: Finger = {}): void {
    this.renderer.canvas.dispatchEvent(this.pointer('pointerdown', place, { buttons: 1, ...finger }));
  }

  move(place: Place, finger: Finger = {}): void {
    document.dispatchEvent(this.pointer('pointermove', place, finger));
  }

  release(place: Place, finger: Finger = {}): void {
    const event = this.pointer('pointerup', place, finger);
    event.composedPath = () => [this.renderer.canvas as unknown as EventTarget];
    globalThis.dispatchEvent(event);
  }

  tap(place: Place, finger: Finger = {}): void {
    this.press(place, finger);
    this.release(place, finger);
  }

  /** A press, moves on a straight line, and a release. */
  drag(from: Place, to: Place, steps = 4): void {
    const start = this.pointOf(from);
    const end = this.pointOf(to);
    this.press(start);
    for (let i = 1; i <= steps; i++) {
      this.move({
        x: start.x + ((end.x - start.x) * i) / steps,
        y: start.y + ((end.y - start.y) * i) / steps,
      });
    }
    this.release(end);
  }

  wheel(place: Place, deltaY: number): void {
    const { x, y } = this.pointOf(place);
    const init = { clientX: x, clientY: y, deltaX: 0, deltaY, deltaZ: 0, deltaMode: 0 };
    this.renderer.canvas.dispatchEvent(new WheelEvent('wheel', init));
  }

  /** Whether a tap on a view, on its middle if no place is named, reaches it: nothing lies over it, and no list hides it. */
  takes(view: Container, place: Place = view): boolean {
    let hit = this.at('getBounds' in place ? this.pointOf(place) : place);
    while (hit && hit !== view) hit = hit.parent;
    return hit === view;
  }

  /** Who takes a touch at a place. */
  at({ x, y }: PointData): Container | null {
    const { rootBoundary } = this.renderer.events;
    rootBoundary.rootTarget = this.root;
    return rootBoundary.hitTest(x, y);
  }

  /** Passes time in frames: timers, tweens and layout run as on the screen. */
  step(ms = 1000 / 60): void {
    clock.advance(ms);
    this.settle();
  }

  /** Brings layout and transforms up to date; hit tests read them. */
  settle(): void {
    sortAll(this.root);
    this.root.settleAll();
  }

  /** The frame as a PNG; with a path it is also written there. */
  png(path?: string): Uint8Array {
    this.root.draw();
    const png = (this.renderer.canvas as unknown as { toBuffer(type: string): Uint8Array }).toBuffer(
      'image/png',
    );
    if (path) writeFileSync(path, png);
    return png;
  }

  /** Hears no more of what is pressed: other stages share the page with it. */
  deafen(): void {
    this.renderer.events.setTargetElement(null as unknown as HTMLElement);
  }

  destroy(): void {
    this.root.destroy({ children: true });
    FrameQueue.instance.flush();
    this.renderer.destroy();
  }

  private pointOf(place: Place): PointData {
    this.settle();
    if (place instanceof View) return place.toGlobal({ x: place.width / 2, y: place.height / 2 });
    if (!('getBounds' in place)) return place;
    const { x, y, width, height } = place.getBounds();
    return { x: x + width / 2, y: y + height / 2 };
  }

  private pointer(type: string, place: Place, init: object): PointerEvent {
    const { x, y } = this.pointOf(place);
    const common = { pointerId: 1, pointerType: 'mouse', isPrimary: true, button: 0, buttons: 0 };
    return new PointerEvent(type, { ...common, clientX: x, clientY: y, ...init });
  }
}

/** Raised views come to lie on top when a frame is drawn, which tests rarely do. */
function sortAll(view: Container): void {
  view.sortChildren();
  view.children.forEach(sortAll);
}

/** pixi's canvas context remembers a blend mode that `restore` has undone, so one additive sprite leaks into the rest. */
function mendBlending(renderer: CanvasRenderer): void {
  const context = renderer.canvasContext as unknown as {
    _activeBlendMode: unknown;
    setBlendMode(mode: string): void;
  };
  const set = context.setBlendMode.bind(context);
  context.setBlendMode = (mode) => {
    context._activeBlendMode = null;
    set(mode);
  };
}
