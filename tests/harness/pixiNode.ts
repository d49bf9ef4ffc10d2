/** Lets pixi draw, measure and listen in plain Node: import this instead of preparing anything by hand. */
import './browserGlobals';
import '../../tools/art/paint/textFont';
import { readFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import * as napi from '@napi-rs/canvas';
import { DOMAdapter, Ticker } from 'pixi.js';
import 'pixi.js/events';
import 'pixi.js/filters';
import { withEvents } from './browserGlobals';

export const createCanvas = (width = 1, height = 1) => {
  // The defaults catch only what is left out; a size of 0 becomes 1 here.
  const canvas = withEvents(napi.createCanvas(width || 1, height || 1));
  // Worked out at each call, so it follows a later change of size.
  const getBoundingClientRect = () => ({ left: 0, top: 0, width: canvas.width, height: canvas.height });
  return Object.assign(canvas, { style: {}, isConnected: false, getBoundingClientRect });
};

const contextClass = napi.createCanvas(1, 1).getContext('2d').constructor;

DOMAdapter.set({
  createCanvas,
  createImage: () => new napi.Image(),
  getCanvasRenderingContext2D: () => contextClass,
  getWebGLRenderingContext: () => undefined,
  getNavigator: () => navigator,
  getBaseUrl: () => 'file:///',
  getFontFaceSet: () => null,
  // Node's own `fetch` does not read `file:` addresses, to which the base URL above leads, so
  // these come from the disk.
  fetch: async (url: string) =>
    url.startsWith('file:') ? new Response(new Uint8Array(await readFile(fileURLToPath(url)))) : fetch(url),
  parseXML: () => {
    throw new Error('No XML in Node');
  },
} as unknown as Parameters<typeof DOMAdapter.set>[0]);

/** Tests step time themselves. */
for (const ticker of [Ticker.system, Ticker.shared]) {
  // Both steps are needed: `stop` ends a ticker that runs, and without `autoStart` a listener
  // added later does not start it again.
  ticker.autoStart = false;
  ticker.stop();
}
