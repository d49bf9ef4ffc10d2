import { type Container, Graphics, type PointData } from 'pixi.js';
import { BasicLayout } from './layout/BasicLayout';
import type { Layout } from './layout/Layout';
import { View } from './View';

/** A view with children that a layout places. Plain pixi objects among them stand where they are put. */
export class Group extends View {
  #layoutInUse: Layout = BasicLayout.instance;
  override interactiveChildren = true;
  /** True: a group that listens takes touches only where something stands in it. */
  touchThrough = false;

  #cut: Graphics | undefined;

  constructor(layout?: Layout) {
    super();
    if (layout) this.#layoutInUse = layout;
    this.on('childAdded', this.#childrenChanged, this);
    this.on('childRemoved', this.#childrenChanged, this);
  }

  get layout(): Layout {
    return this.#layoutInUse;
  }

  set layout(layout: Layout) {
    this.#layoutInUse = layout;
    this.invalidate();
  }

  /** True: nothing shows or takes touches outside the group's box. */
  get clip(): boolean {
    return this.#cut !== undefined;
  }

  set clip(clip: boolean) {
    if (clip === this.clip) return;
    if (clip) {
      this.#cut = this.addChild(new Graphics());
      this.mask = this.#cut;
      this.invalidate();
    } else {
      this.mask = null;
      const cut = this.#cut;
      // It must be known to be gone before it leaves, or it is taken back.
      this.#cut = undefined;
      cut?.destroy();
    }
  }

  /** The children that the layout places, in their order. */
  protected laidOut(): View[] {
    const views: View[] = [];
    for (const child of this.children) {
      if (!(child instanceof View) || !child.includeInLayout) continue;
      if (child.visible || !this.#layoutInUse.skipHidden) views.push(child);
    }
    return views;
  }

  protected override naturalWidth(): number {
    return this.#layoutInUse.naturalWidth(this.laidOut());
  }

  protected override heightFor(width: number): number {
    return this.#layoutInUse.naturalHeight(this.laidOut(), width);
  }

  protected override arrange(width: number, height: number): void {
    this.#layoutInUse.arrange(this.laidOut(), width, height);
    this.#cut?.clear().rect(0, 0, width, height).fill(0xffffff);
  }

  protected override childChanged(child: View): void {
    if (child.includeInLayout) this.invalidate();
  }

  protected override childMoved(child: View): void {
    if (this.#layoutInUse.measuresPlaces && !this.sizeFixed) this.childChanged(child);
  }

  protected override childShown(child: View): void {
    if (this.#layoutInUse.skipHidden) this.childChanged(child);
  }

  #childrenChanged(child: Container): void {
    // Emptying the group must not take its own cut away.
    if (child === this.#cut && !child.parent && !this.disposed) this.addChild(child);
    if (child instanceof View && child.includeInLayout) this.invalidate();
  }

  /** A group that doesn't listen is no surface. */
  override containsPoint(point: PointData): boolean {
    if (!this.isInteractive()) return false;
    return this.touchThrough ? this.isFilledAt(point) : super.containsPoint(point);
  }

  /** Whether something stands at a point in it. That may reach beyond the box, unless it is cut there. */
  isFilledAt(point: PointData): boolean {
    return (!this.clip || super.containsPoint(point)) && isFilled(this, point);
  }
}

/** Something stands at a point of a group. What clips the group shows nothing. */
const isFilled = (group: Group, point: PointData): boolean =>
  group.children.some(
    (child) => child.visible && child.eventMode !== 'none' && child !== group.mask && standsAt(child, point),
  );

/** Whether a child, or for groups something in it, stands at a point of its parent. */
function standsAt(child: Container, point: PointData): boolean {
  child.updateLocalTransform();
  const place = child.localTransform.applyInverse(point);
  if (child instanceof Group) return child.isFilledAt(place);
  return (child as Partial<Pick<View, 'containsPoint'>>).containsPoint?.(place) ?? false;
}
