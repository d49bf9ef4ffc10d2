import { Container } from 'pixi.js';

/** Numbers of the layers that others name. Entities of the kinds 4 to 8 share one, the nearer in front. */
export const Layer = {
  GROUND: 0,
  GROUND_EFFECTS: 1,
  DROPS: 3,
  EFFECTS: 9,
  LABELS: 10,
  NAMES: 11,
} as const;

/**
 * The display tree of the world. `root` fills the stage and takes its taps; `world` moves and grows with the camera.
 * Layers whose children change places are render groups of their own, so that the rest need not be gone through again.
 */
export class SceneLayers {
  readonly root = new Container({ label: 'scene' });
  readonly world = new Container({ label: 'world', isRenderGroup: true, eventMode: 'none' });
  private readonly ground = new Container({ label: 'ground' });
  private readonly groundEffects = new Container({ label: 'ground effects' });
  private readonly drops = new Container({ label: 'drops' });
  private readonly figures = new Container({ label: 'figures', isRenderGroup: true, sortableChildren: true });
  private readonly effects = new Container({ label: 'effects' });
  private readonly names = new Container({ label: 'names', isRenderGroup: true, sortableChildren: true });
  private readonly labels = new Container({ label: 'labels', isRenderGroup: true });

  constructor() {
    this.root.addChild(this.world);
    this.world.addChild(this.ground, this.groundEffects, this.drops, this.figures);
    this.world.addChild(this.effects, this.names, this.labels);
  }

  getLayer(number: number): Container {
    switch (number) {
      case Layer.GROUND:
        return this.ground;
      case Layer.GROUND_EFFECTS:
      case 2:
        return this.groundEffects;
      case Layer.DROPS:
        return this.drops;
      case Layer.EFFECTS:
        return this.effects;
      case Layer.LABELS:
        return this.labels;
      case Layer.NAMES:
        return this.names;
      default:
        return this.figures;
    }
  }
}

export const sceneLayers = new SceneLayers();
