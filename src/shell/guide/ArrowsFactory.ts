import { type Container, Rectangle } from 'pixi.js';
import type { View } from '#platform/ui/View';
import { TipsManager } from '#registry';
import { GuideView } from './GuideView';

/** How high the price stands above its button. */
function priceAbove(control: View): number {
  const { price } = (control.parent?.parent ?? {}) as { price?: View };
  if (!price?.visible) return 0;
  return Math.max(0, control.toGlobal({ x: 0, y: 0 }).y - price.toGlobal({ x: 0, y: 0 }).y);
}

/** The last of the windows from one on that leave its control free: they get dark with it. */
function topOf(windows: readonly Container[], from: number, control: View): number {
  const { x, y } = control.toGlobal({ x: control.width / 2, y: control.height / 2 });
  const cover = windows.findIndex((window, i) => i > from && window.getBounds().containsPoint(x, y));
  return (cover < 0 ? windows.length : cover) - 1;
}

/** The arrows of the running guide. */
export class ArrowsFactory {
  static readonly ins = new ArrowsFactory();
  private view: GuideView | undefined;

  /** Points at a control, above its window and below what covers that. `shaded` darkens the rest for a moment. */
  point(control: View, window: View, shaded: boolean, word = ''): void {
    const layer = window.parent;
    if (!layer) return this.dispose();
    if (!this.view || this.view.disposed) this.view = new GuideView();
    const { view } = this;
    if (view.parent !== layer) layer.addChild(view);
    const others = layer.children.filter((child) => child !== view);
    const above = topOf(others, others.indexOf(window), control) + 1;
    if (layer.getChildIndex(view) !== above) layer.addChildAt(view, above);
    const first = layer.toLocal(control.toGlobal({ x: 0, y: 0 }));
    const last = layer.toLocal(control.toGlobal({ x: control.width, y: control.height }));
    const place = new Rectangle(first.x, first.y, last.x - first.x, last.y - first.y);
    view.word.text = word;
    view.pointAt(place, priceAbove(control), window === TipsManager.Instance.current);
    if (shaded) view.darken();
  }

  /** Takes the arrows away. A guide that still runs brings them back once its control is there. */
  dispose(): void {
    this.view?.dispose();
    this.view = undefined;
  }
}
