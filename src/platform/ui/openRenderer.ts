import 'pixi.js/filters';
import {
  autoDetectRenderer,
  Container,
  GlLimitsSystem,
  Graphics,
  isWebGLSupported,
  type Renderer,
  Sprite,
  Texture,
} from 'pixi.js';
import { forgetDrawn } from './forgetDrawn';

/**
 * Pictures that one draw call may mix. Weak graphics go through the list at every pixel: with all 16 that most devices have
 * a frame takes them twice as long.
 */
const MIXED = 8;

const { contextChange } = GlLimitsSystem.prototype;
GlLimitsSystem.prototype.contextChange = function limited(this: GlLimitsSystem): void {
  contextChange.call(this);
  this.maxBatchableTextures = Math.min(MIXED, this.maxBatchableTextures);
};

let opened: Promise<Renderer> | undefined;

/**
 * The page's one renderer, made when it is first asked for. Devices take seconds to make the programs that draw for the first
 * time, without holding up the page: whoever asks for it early finds them ready.
 */
export function openRenderer(): Promise<Renderer> {
  opened ??= make();
  // Without graphics there may be some at the next try.
  opened.catch(() => (opened = undefined));
  return opened;
}

async function make(): Promise<Renderer> {
  if (!isWebGLSupported()) await import('./canvasParts');
  const renderer = await autoDetectRenderer({
    preference: ['webgl', 'canvas'],
    background: 0,
    antialias: true,
    autoDensity: false,
    skipExtensionImports: true,
  });
  forgetDrawn(renderer);
  warmUp(renderer);
  return renderer;
}

/** Draws once what frames have: pictures, light, what is cut to a shape, and large drawings. Nobody sees it. */
function warmUp(renderer: Renderer): void {
  const scene = new Container();
  const [, light, cut] = [0, 0, 0].map(() => scene.addChild(new Sprite(Texture.WHITE)));
  light!.blendMode = 'add';
  cut!.mask = scene.addChild(new Graphics().circle(4, 4, 4).fill());
  // Pixi has a program of its own for them.
  scene.addChild(new Graphics().circle(4, 4, 4).fill()).context.batchMode = 'no-batch';
  renderer.render(scene);
  renderer.clear();
  scene.destroy({ children: true });
}
