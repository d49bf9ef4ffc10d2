import { cm, gd } from '#registry';
import { GuidePanel } from '#ui/features/quest/GuidePanel';
import { PopCommon } from '#ui/framework/PopCommon';
import { MeritPage } from './MeritPage';

const BUTTON = 598;

/** What every day asks for. */
export class EveryDayTargetPop extends PopCommon {
  override radioName = ['官职', '指南'];
  override pages = [MeritPage, GuidePanel];
  override tabDots = { 0: () => gd.yupeiData.checkAllHint() };
  override tabNews = { 0: () => gd.lilian.firstLogin, 1: () => gd.rewardDots.checkZnHint() };

  /** The first page is named like the button that leads to it. */
  override setLabelTitle(text: string): void {
    const { name = text } = cm.activebuttons[BUTTON] ?? {};
    super.setLabelTitle(text === this.radioName[0] ? name : text);
  }

  protected override subjects = () => [gd.angler, gd.bag, gd.yupeiData, gd.lilian];
}
