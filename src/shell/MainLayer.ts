import { Group } from '#platform/ui/Group';

export type LayerName = {
  [K in keyof MainLayer]-?: K extends `${string}Layer` ? (MainLayer[K] extends Group ? K : never) : never;
}[keyof MainLayer];

/** The stack of layers that holds the world, all windows, and what flies over them. From below: */
export class MainLayer extends Group {
  readonly mainLayer = this.add('mainLayer');
  readonly hudLayer = this.add('hudLayer');
  readonly chatLayer = this.add('chatLayer');
  readonly storyLayer = this.add('storyLayer');
  readonly popLayer = this.add('popLayer');
  readonly noticeLayer = this.add('noticeLayer');
  readonly tipLayer = this.add('tipLayer');
  readonly alertLayer = this.add('alertLayer');
  readonly topLayer = this.add('topLayer');
  /** Tells the layer of a window id; the window manager sets it. */
  layerOf: (id: number) => LayerName = () => 'popLayer';

  getLayerByUIType(id: number): Group {
    return this[this.layerOf(id)];
  }

  private add(name: string): Group {
    const layer = new Group();
    layer.label = name;
    layer.left = layer.right = layer.top = layer.bottom = 0;
    layer.touchThrough = true;
    return this.addChild(layer);
  }
}
