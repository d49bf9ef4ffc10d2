import type { View } from '../View';

/** Room between a group's edge and its children. */
export interface Padding {
  paddingLeft: number;
  paddingRight: number;
  paddingTop: number;
  paddingBottom: number;
}

/**
 * Places the children of a group. A layout of your own (a ring, an arc) needs only `arrange`; it calls `place` for
 * every view. Without natural sizes the group has the size that code or skin gives it.
 */
export abstract class Layout {
  naturalWidth(_views: readonly View[]): number {
    return 0;
  }

  /** The height that the views need when the group is this wide. */
  naturalHeight(_views: readonly View[], _width: number): number {
    return 0;
  }

  abstract arrange(views: readonly View[], width: number, height: number): void;

  /** True: hidden views take no room. */
  skipHidden = false;
  /** True: the size follows from where the children stand, so that a moved child changes it. */
  readonly measuresPlaces: boolean = false;
}

/** Sizes a view (nothing given: its own wish) and moves it. */
export function place(view: View, x: number, y: number, width?: number, height?: number): void {
  view.fit(width, height);
  put(view, x, y);
}

/** How far a mirrored view stands from the corner of the box that it fills: it is drawn to the other side. */
export function mirrored(view: View, axis: 'x' | 'y'): number {
  const scale = view.scale[axis];
  return scale < 0 ? -scale * ((axis === 'x' ? view.width : view.height) - 2 * view.origin[axis]) : 0;
}

/** Moves the upper left corner of a view's box to a point. */
export function put(view: View, x: number, y: number): void {
  view.position.set(x + mirrored(view, 'x'), y + mirrored(view, 'y'));
}

/** The room that a view takes at a size, with its scale. */
export const outerWidth = (view: View, width = view.preferredWidth): number => width * Math.abs(view.scale.x);
export const outerHeight = (view: View, width?: number): number =>
  view.preferredHeight(width) * Math.abs(view.scale.y);
