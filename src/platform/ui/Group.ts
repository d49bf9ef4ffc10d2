import type { Container, PointData } from 'pixi.js';
import { BasicLayout } from './layout/BasicLayout';
import type { Layout } from './layout/Layout';
import { View } from './View';

/** A view with children that a layout places. Plain pixi objects among them stand where they are put. */
export class Group extends View {
  private layoutInUse: Layout = BasicLayout.instance;
  /** True: only what is drawn in the group takes touches, its empty room lets them through. */
  touchThrough = false;

  constructor(layout?: Layout) {
    super();
    if (layout) this.layoutInUse = layout;
    this.on('childAdded', this.childrenChanged, this);
    this.on('childRemoved', this.childrenChanged, this);
  }

  get layout(): Layout {
    return this.layoutInUse;
  }

  set layout(layout: Layout) {
    this.layoutInUse = layout;
    this.invalidate();
  }

  /** The children that the layout places, in their order. */
  protected laidOut(): View[] {
    const views: View[] = [];
    for (const child of this.children) {
      if (!(child instanceof View) || !child.includeInLayout) continue;
      if (child.visible || !this.layoutInUse.skipHidden) views.push(child);
    }
    return views;
  }

  protected override naturalWidth(): number {
    return this.layoutInUse.naturalWidth(this.laidOut());
  }

  protected override heightFor(width: number): number {
    return this.layoutInUse.naturalHeight(this.laidOut(), width);
  }

  protected override arrange(width: number, height: number): void {
    this.layoutInUse.arrange(this.laidOut(), width, height);
  }

  protected override childChanged(child: View): void {
    if (child.includeInLayout) this.invalidate();
  }

  protected override childMoved(child: View): void {
    if (this.layoutInUse.measuresPlaces && !this.sizeFixed) this.childChanged(child);
  }

  protected override childShown(child: View): void {
    if (this.layoutInUse.skipHidden) this.childChanged(child);
  }

  private childrenChanged(child: Container): void {
    if (child instanceof View && child.includeInLayout) this.invalidate();
  }

  /** Plain groups are no surface; a group that listens is one, unless it lets touches through. */
  override containsPoint(point: PointData): boolean {
    return !this.touchThrough && this.isInteractive() && super.containsPoint(point);
  }
}
