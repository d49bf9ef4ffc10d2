import { Rectangle } from 'pixi.js';
import type { View } from '#platform/ui/View';
import { GuideView } from './GuideView';

/** How high the price stands above its button. */
function priceAbove(control: View): number {
  const { price } = (control.parent?.parent ?? {}) as { price?: View };
  if (!price?.visible) return 0;
  return Math.max(0, control.toGlobal({ x: 0, y: 0 }).y - price.toGlobal({ x: 0, y: 0 }).y);
}

/** The arrows of the running guide. */
export class ArrowsFactory {
  static readonly ins = new ArrowsFactory();
  private view: GuideView | undefined;

  /** Points at a control, above its window and below what opens over that. `shaded` darkens the rest for a moment. */
  point(control: View, window: View, shaded: boolean): void {
    const layer = window.parent;
    if (!layer) return this.dispose();
    if (!this.view || this.view.disposed) this.view = new GuideView();
    const { view } = this;
    if (view.parent !== layer) layer.addChild(view);
    const above = layer.getChildIndex(window) + 1;
    if (layer.getChildIndex(view) !== above)
      layer.addChildAt(view, Math.min(above, layer.children.length - 1));
    const first = layer.toLocal(control.toGlobal({ x: 0, y: 0 }));
    const last = layer.toLocal(control.toGlobal({ x: control.width, y: control.height }));
    const place = new Rectangle(first.x, first.y, last.x - first.x, last.y - first.y);
    view.pointAt(place, priceAbove(control));
    if (shaded) view.darken();
  }

  /** Takes the arrows away. A guide that still runs brings them back once its control is there. */
  dispose(): void {
    this.view?.dispose();
    this.view = undefined;
  }
}
