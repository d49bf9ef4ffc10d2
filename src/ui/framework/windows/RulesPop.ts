import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { skinned } from '#platform/ui/skin/skinned';
import { uim } from '#registry';
import { PopUpBase } from '../PopUpBase';

const [LOWEST, HIGHEST] = [190, 430];
/** Above and below the text. */
const AROUND = 104;

/** A text to read: `new UIData(languageId)`, or `new UIData(0, text)`, which may have a title of its own behind it. */
export class RulesPop extends skinned(PopUpBase<number | string>, 'RulesPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  override refr(): void {
    const { data, args } = this.opd;
    const text = data ? Lang.getId(data) : String(args[0] ?? '');
    this.txt_text.textFlow = Html.toEle(text);
    if (args[1]) this.txt_title.text = String(args[1]);
    this.scroller.scrollTo({ v: 0 });
    // As large as the text needs; long ones scroll.
    this.height = Math.max(LOWEST, Math.min(HIGHEST, this.txt_text.preferredHeight() + AROUND));
    this.onResize(uim.stageWidth, uim.stageHeight);
  }
}
