import type { PointData } from 'pixi.js';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { TipBase } from './TipBase';

/** A tooltip with a marked-up text. */
export class TextTips extends skinned(TipBase<string>, 'TextTipsSkin') {
  override show(text: string, from?: number, x?: number, y?: number): void {
    super.show(text, from, x, y);
    this.txt_text.textFlow = Html.toEle(text);
  }

  /** Over a bar at the bottom of the screen it stands above, clear of the next buttons. */
  protected override wish(width: number, height: number, needed: number): PointData {
    const { x, y } = super.wish(width, height, needed);
    return { x, y: y > height * 0.75 ? y - this.height : y };
  }
}
