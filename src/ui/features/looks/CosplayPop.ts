import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { LooksPage } from './LooksPage';

/** The dress-up window. Its second argument is the kind of looks to open on. */
export class CosplayPop extends PopCommon {
  override radioName = ['装扮'];
  override pages = [LooksPage];
  override tabDots = { 0: () => gd.fame.checkSelectAnger(-1) || gd.fame.checkAllTitleHint() };
  protected override subjects = () => [gd.fame, gd.bag];
}
