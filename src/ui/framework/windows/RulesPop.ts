import { Html } from '#logic/Html';
import { Lang } from '#logic/Lang';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '../PopUpBase';

/** A text to read: `new UIData(languageId)`, or `new UIData(0, text)`. */
export class RulesPop extends skinned(PopUpBase<number | string>, 'RulesPopSkin') {
  protected override createBlackRect(): void {
    this.addBackdrop(0.35);
  }

  override refr(): void {
    const { data, args } = this.opd;
    const text = data ? Lang.getId(data) : String(args[0] ?? '');
    this.txt_text.textFlow = Html.toEle(text);
    this.scroller.scrollTo({ v: 0 });
  }
}
