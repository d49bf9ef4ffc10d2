import { cm, gd } from '#registry';
import { GuidePanel } from '#ui/features/quest/GuidePanel';
import { PopCommon } from '#ui/framework/PopCommon';
import { MeritPage } from './MeritPage';

const BUTTON = 598;

/** What every day asks for. */
export class EveryDayTargetPop extends PopCommon {
  override radioName = ['官职', '指南'];
  override pages = [MeritPage, GuidePanel];
  override tabDots = {
    0: () => gd.yupeiData.checkAllHint() || gd.lilian.firstLogin,
    1: () => gd.lilian.checkZnHint(),
  };

  /** Named like the button that opens it. */
  override setLabelTitle(text: string): void {
    super.setLabelTitle(cm.activebuttons[BUTTON]?.name ?? text);
  }

  protected override subjects = () => [gd.angler, gd.bag, gd.yupeiData];
}
