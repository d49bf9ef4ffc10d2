import { Html } from '#logic/Html';
import { skinned } from '#platform/ui/skin/skinned';
import { TipBase } from './TipBase';

/** A tooltip with a marked-up text. */
export class TextTips extends skinned(TipBase<string>, 'TextTipsSkin') {
  override show(text: string, from?: number, x?: number, y?: number): void {
    super.show(text, from, x, y);
    this.txt_text.textFlow = Html.toEle(text);
  }
}
