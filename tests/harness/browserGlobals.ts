/** What pixi expects of a browser, for plain Node. Imported before anything that imports pixi. */
import * as napi from '@napi-rs/canvas';

type Listen = typeof EventTarget.prototype.addEventListener;
type Capture = Parameters<Listen>[2];

/** Gives an object listeners. Node 20's removeEventListener ignores a plain `true` for capture, which pixi passes. */
export function withEvents<T extends object>(object: T): T & EventTarget {
  // The listeners live in this inner target, so the object needs no EventTarget in its prototype
  // chain.
  const target = new EventTarget();
  // Adding and removing both go through here, so a listener added with true is found again when
  // removed with true.
  const options = (capture: Capture): Capture => (capture === true ? { capture: true } : capture);
  const methods = {
    addEventListener: (type: string, handler: Parameters<Listen>[1], capture?: Capture) =>
      target.addEventListener(type, handler, options(capture)),
    removeEventListener: (type: string, handler: Parameters<Listen>[1], capture?: Capture) =>
      target.removeEventListener(type, handler, options(capture)),
    dispatchEvent: (event: Event) => target.dispatchEvent(event),
  };
  // Changes the object itself and returns it, which lets globalThis be fitted out in place.
  return Object.assign(object, methods);
}

class NodeMouseEvent extends Event {
  constructor(type: string, init?: object) {
    super(type, { bubbles: true, cancelable: true });
    // Fields such as clientX become plain properties of the event. Those that Event has only
    // getters for, such as bubbles, must stay out of init, as assigning them throws.
    Object.assign(this, init);
  }
}
class NodePointerEvent extends NodeMouseEvent {}
class NodeWheelEvent extends NodeMouseEvent {}

const define = (name: string, value: unknown): void => {
  // What Node brings itself is kept, such as navigator in newer releases.
  if (name in globalThis) return;
  Object.defineProperty(globalThis, name, { value, configurable: true, writable: true });
};

define('navigator', { userAgent: 'node', gpu: null });
define('document', withEvents({ baseURI: 'file:///', hidden: false, body: { contains: () => false } }));
if (!('addEventListener' in globalThis)) withEvents(globalThis);
// The class is taken from a real canvas, so that instanceof holds for canvases made by
// createCanvas.
define('HTMLCanvasElement', napi.createCanvas(1, 1).constructor);
define('HTMLImageElement', napi.Image);
define('DOMMatrix', napi.DOMMatrix);
define('MouseEvent', NodeMouseEvent);
define('PointerEvent', NodePointerEvent);
define('WheelEvent', NodeWheelEvent);
