import { Graphics } from 'pixi.js';
import { defineValues } from './values';
import { View } from './View';

export interface RectLook {
  fill?: number | undefined;
  fillAlpha?: number;
  stroke?: number | undefined;
  strokeWidth?: number;
  corner?: number;
}

/** A plain rectangle: ground, cover or mask. Without a fill and a stroke it only takes room and touches. */
export class Rect extends View {
  declare fill: number | undefined;
  declare fillAlpha: number;
  /** Colour of the edge, which lies inside the rectangle. */
  declare stroke: number | undefined;
  declare strokeWidth: number;
  /** Radius of the corners. */
  declare corner: number;
  private readonly drawing = this.addChild(new Graphics());

  constructor(look: RectLook = {}) {
    super();
    Object.assign(this, look);
  }

  override get maskShape(): Graphics {
    this.fill ??= 0xffffff;
    return this.drawing;
  }

  protected override arrange(width: number, height: number): void {
    const { fill, fillAlpha, stroke, strokeWidth, corner, drawing } = this;
    drawing.clear();
    if (width <= 0 || height <= 0) return;
    if (corner > 0) drawing.roundRect(0, 0, width, height, Math.min(corner, width / 2, height / 2));
    else drawing.rect(0, 0, width, height);
    if (fill !== undefined) drawing.fill({ color: fill, alpha: fillAlpha });
    if (stroke !== undefined) drawing.stroke({ color: stroke, width: strokeWidth, alignment: 1 });
  }
}

defineValues(Rect, { fill: undefined, fillAlpha: 1, stroke: undefined, strokeWidth: 1, corner: 0 }, (rect) =>
  rect.invalidate(),
);
