/*
 * Lines children up along one axis and aligns them across the other. Both kinds arrange in two
 * passes: the first fits every child, sharing out room by percent, and the second starts from the
 * sum of the resulting sizes and puts the children one after another. The passes can't be merged,
 * because the starting point depends on all the sizes. Measuring a height uses the same width
 * helpers as arranging, so that children are measured at the widths they will be offered.
 */
import type { View } from '../View';
import { Layout, outerHeight, outerWidth, type Padding, put } from './Layout';

export type Align = 'start' | 'center' | 'end' | 'fill';

export interface LinearOptions extends Partial<Padding> {
  gap?: number;
  /** Where the children stand along the line when there is room left over. */
  pack?: 'start' | 'center' | 'end';
  /** Where they stand across it; `fill` stretches those without a size of their own. */
  align?: Align;
  /** True: the first child stands at the far end and the line grows backwards. */
  reverse?: boolean;
  skipHidden?: boolean;
}

/** What rows and columns have in common: gap, padding, alignment, and sharing out room by percent. */
abstract class LinearLayout extends Layout {
  gap = 6;
  paddingLeft = 0;
  paddingRight = 0;
  paddingTop = 0;
  paddingBottom = 0;
  pack: 'start' | 'center' | 'end' = 'start';
  align: Align = 'start';
  reverse = false;

  constructor(options: LinearOptions = {}) {
    super();
    // The defaults above are already set at this point, so options replace them. A key that is
    // present with the value `undefined` replaces its default too: leave it out to keep the
    // default.
    Object.assign(this, options);
  }

  protected gaps(views: readonly View[]): number {
    // Without children this is 0, not one negative gap.
    return this.gap * Math.max(0, views.length - 1);
  }

  /** The first child's place on the line. */
  protected startAt(used: number, whole: number, near: number, far: number): number {
    // With 300 in all, 10 at each edge and 200 used, 80 are spare: the line starts at 10, 50 or 90
    // for start, center and end. Reversed, the result is the far side of the first child instead:
    // 290, 250 or 210. A line that is too long starts at its edge whatever `pack` says, and runs
    // over at the other end.
    const spare = whole - near - far - used;
    if (this.pack === 'start' || spare <= 0) return this.reverse ? whole - far : near;
    const shift = this.pack === 'center' ? Math.round(spare / 2) : spare;
    return this.reverse ? whole - far - shift : near + shift;
  }

  /**
   * `fill` stands at the near edge like `start`; the stretching was done before, in `fit`. A
   * centred child larger than the room sticks out on both sides.
   */
  protected across(size: number, whole: number, near: number, far: number): number {
    if (this.align === 'center') return Math.round(near + (whole - near - far - size) / 2);
    return this.align === 'end' ? whole - far - size : near;
  }
}

/** Children side by side. */
export class RowLayout extends LinearLayout {
  override naturalWidth(views: readonly View[]): number {
    let width = this.paddingLeft + this.paddingRight + this.gaps(views);
    for (const view of views) width += outerWidth(view);
    return width;
  }

  override naturalHeight(views: readonly View[], width: number): number {
    // Widths come first, since a child's height may depend on its width. A missing entry lets
    // `outerHeight` use the preferred width.
    const widths = this.widths(views, width);
    let height = 0;
    views.forEach((view, i) => {
      height = Math.max(height, outerHeight(view, widths[i]));
    });
    return height + this.paddingTop + this.paddingBottom;
  }

  arrange(views: readonly View[], width: number, height: number): void {
    const widths = this.widths(views, width);
    const room = height - this.paddingTop - this.paddingBottom;
    views.forEach((view, i) => {
      // A percentage of the child's own goes before `fill`, and a fixed height overrules both
      // inside `fit`.
      const percent = view.percentHeight ?? (this.align === 'fill' ? 100 : undefined);
      view.fit(
        widths[i],
        percent === undefined ? undefined : (room * percent) / 100 / Math.abs(view.scale.y),
      );
    });
    let used = this.gaps(views);
    // Adds up the widths after fitting, not the shares: a view with a fixed width ignores its
    // share.
    for (const view of views) used += outerWidth(view, view.width);
    let x = this.startAt(used, width, this.paddingLeft, this.paddingRight);
    for (const view of views) {
      const w = outerWidth(view, view.width);
      const y = this.across(
        view.height * Math.abs(view.scale.y),
        height,
        this.paddingTop,
        this.paddingBottom,
      );
      // In a reversed row `x` is the right side of the next child. From 200, a child 50 wide goes
      // to 150, and with a gap of 6 the next one ends at 144.
      put(view, this.reverse ? x - w : x, y);
      x += this.reverse ? -w - this.gap : w + this.gap;
    }
  }

  /** Views with a percent width share what the others leave. */
  private widths(views: readonly View[], width: number): (number | undefined)[] {
    // An empty list makes each lookup `undefined`, so that every view gets the width it wishes
    // for.
    if (views.every((view) => view.percentWidth === undefined)) return [];
    let room = width - this.paddingLeft - this.paddingRight - this.gaps(views);
    let percent = 0;
    for (const view of views) {
      if (view.percentWidth === undefined) room -= outerWidth(view);
      else percent += view.percentWidth;
    }
    // Percentages that add up to less than 100 leave room free; more than 100 are scaled down to
    // fit. With 300 to share, 50 and 25 get 150 and 75, while 100 and 100 get 150 each. If the
    // other views use up everything, the shares are 0.
    const one = Math.max(0, room) / Math.max(100, percent);
    return views.map((view) =>
      view.percentWidth === undefined ? undefined : (view.percentWidth * one) / Math.abs(view.scale.x),
    );
  }
}

/** Children below one another. */
export class ColumnLayout extends LinearLayout {
  override naturalWidth(views: readonly View[]): number {
    let width = 0;
    for (const view of views) width = Math.max(width, outerWidth(view));
    return width + this.paddingLeft + this.paddingRight;
  }

  override naturalHeight(views: readonly View[], width: number): number {
    let height = this.paddingTop + this.paddingBottom + this.gaps(views);
    for (const view of views) height += outerHeight(view, this.widthIn(view, width));
    return height;
  }

  arrange(views: readonly View[], width: number, height: number): void {
    // Worked out before any child is fitted, from preferred heights at the widths that the loop
    // below then offers.
    const one = this.percentUnit(views, width, height);
    let used = this.gaps(views);
    for (const view of views) {
      const percent = view.percentHeight;
      view.fit(
        this.widthIn(view, width),
        percent === undefined ? undefined : (percent * one) / Math.abs(view.scale.y),
      );
      used += view.height * Math.abs(view.scale.y);
    }
    let y = this.startAt(used, height, this.paddingTop, this.paddingBottom);
    for (const view of views) {
      const h = view.height * Math.abs(view.scale.y);
      const x = this.across(outerWidth(view, view.width), width, this.paddingLeft, this.paddingRight);
      put(view, x, this.reverse ? y - h : y);
      y += this.reverse ? -h - this.gap : h + this.gap;
    }
  }

  private widthIn(view: View, width: number): number | undefined {
    const percent = view.percentWidth ?? (this.align === 'fill' ? 100 : undefined);
    if (percent === undefined) return undefined;
    // The division by the scale makes the view cover its share as drawn: half of 180 is 90, which
    // at scale 2 is 45 of its own pixels.
    return ((width - this.paddingLeft - this.paddingRight) * percent) / 100 / Math.abs(view.scale.x);
  }

  /** Views with a percent height share what the others leave: the pixels of one percent. */
  private percentUnit(views: readonly View[], width: number, height: number): number {
    let room = height - this.paddingTop - this.paddingBottom - this.gaps(views);
    let percent = 0;
    for (const view of views) {
      if (view.percentHeight === undefined) room -= outerHeight(view, this.widthIn(view, width));
      else percent += view.percentHeight;
    }
    // Same rule as for the widths of a row: the divisor is at least 100, so a single child with 50
    // percent gets half the room, not all of it.
    return Math.max(0, room) / Math.max(100, percent);
  }
}
