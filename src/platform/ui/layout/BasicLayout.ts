/*
 * Measures and places children by their constraints, working out width and height separately and
 * no child by its siblings. Measuring takes the largest extent that a child asks for. Arranging
 * first fits each child to its percentage or edges, then turns the size that came out into a
 * position.
 */
import type { View } from '../View';
import { Layout, mirrored, outerHeight, outerWidth } from './Layout';

/**
 * `undefined` is passed on, so that callers can fall back to the edges with `??`.
 */
const share = (percent: number | undefined, whole: number): number | undefined =>
  percent === undefined ? undefined : (whole * percent) / 100;

/** The room between two edges, in the view's own pixels. */
const between = (
  near: number | undefined,
  far: number | undefined,
  whole: number,
  scale: number,
): number | undefined =>
  near === undefined || far === undefined ? undefined : Math.max(0, whole - near - far) / (scale || 1);

/** The extent that a child asks its group for along one axis. */
function extent(
  size: number,
  at: number,
  near: number | undefined,
  far: number | undefined,
  centre: number | undefined,
): number {
  // The offset counts twice because the child must stay inside a group that grows on both sides:
  // size 100 and centre 20 ask for 140, where the child runs from 40 to 140.
  if (centre !== undefined) return size + Math.abs(centre) * 2;
  if (near === undefined && far === undefined) return at + size;
  return (near ?? 0) + size + (far ?? 0);
}

/**
 * The centre wins over the edges, and the near edge over the far one. `undefined` means that the
 * child keeps its own place on this axis.
 */
function position(
  size: number,
  whole: number,
  near: number | undefined,
  far: number | undefined,
  centre: number | undefined,
): number | undefined {
  if (centre !== undefined) return Math.round((whole - size) / 2 + centre);
  if (near !== undefined) return near;
  return far === undefined ? undefined : whole - far - size;
}

/** Children stand at their own x and y, or where their constraints put them. The layout of a plain group. */
export class BasicLayout extends Layout {
  /**
   * Shared between groups: a setting changed here, such as `skipHidden`, changes for all that use
   * it.
   */
  static readonly instance = new BasicLayout();
  override readonly measuresPlaces = true;

  override naturalWidth(views: readonly View[]): number {
    let width = 0;
    for (const view of views) {
      const { left, right, horizontalCenter } = view.constraints;
      // `position.x` is read directly, since the getter `view.x` may settle the parent, whose size
      // is being worked out here.
      width = Math.max(width, extent(outerWidth(view), view.position.x, left, right, horizontalCenter));
    }
    return width;
  }

  override naturalHeight(views: readonly View[], width: number): number {
    let height = 0;
    for (const view of views) {
      const { top, bottom, verticalCenter } = view.constraints;
      // A child stretched between two edges is measured at its stretched width, on which its
      // height may depend.
      const size = outerHeight(view, this.widthIn(view, width));
      height = Math.max(height, extent(size, view.position.y, top, bottom, verticalCenter));
    }
    return height;
  }

  arrange(views: readonly View[], width: number, height: number): void {
    for (const view of views) {
      const c = view.constraints;
      const { x: scaleX, y: scaleY } = view.scale;
      view.fit(
        this.widthIn(view, width),
        share(c.percentHeight, height) ?? between(c.top, c.bottom, height, Math.abs(scaleY)),
      );
      // Read after `fit`, because a fixed size overrules the one offered.
      const w = view.width * Math.abs(scaleX);
      const h = view.height * Math.abs(scaleY);
      const x = position(w, width, c.left, c.right, c.horizontalCenter);
      const y = position(h, height, c.top, c.bottom, c.verticalCenter);
      // Writing to `position` passes by the setters of `x` and `y`, which would report each move
      // to the parent.
      view.position.set(
        x === undefined ? view.position.x : x + mirrored(view, 'x'),
        y === undefined ? view.position.y : y + mirrored(view, 'y'),
      );
    }
  }

  private widthIn(view: View, width: number): number | undefined {
    const c = view.constraints;
    // Width 300 with left 20 and right 30 leaves 250; at scale 2 the view gets 125 of its own
    // pixels, which fill those 250.
    return share(c.percentWidth, width) ?? between(c.left, c.right, width, Math.abs(view.scale.x));
  }
}
