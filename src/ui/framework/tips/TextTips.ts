import type { PointData } from 'pixi.js';
import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { TipBase } from './TipBase';

/** A marked-up text, alone or with the place where it opens. */
type TextTip = string | { text: string; xx: number; yy: number };

/** A tooltip with a marked-up text. */
export class TextTips extends skinned(TipBase<TextTip>, 'TextTipsSkin') {
  override show(data: TextTip, from?: number, x?: number, y?: number): void {
    super.show(data, from, x, y);
    this.txt_text.textFlow = Html.toEle(typeof data === 'string' ? data : data.text);
  }

  /** Over a bar at the bottom of the screen it stands above, clear of the next buttons. */
  protected override wish(width: number, height: number, needed: number): PointData {
    const { x, y } = super.wish(width, height, needed);
    return { x, y: y > height * 0.75 ? y - this.height : y };
  }
}
