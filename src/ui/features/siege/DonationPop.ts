import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { DonationPage } from './DonationPage';
import { TreasuryPage } from './TreasuryPage';

/** Donations for the castle, and the treasury that they open. */
export class DonationPop extends PopCommon {
  override radioName = ['沙捐', '宝库'];
  override pages = [DonationPage, TreasuryPage];
  override tabDots = { 1: () => gd.kuafusbk.checkUpRedHint() };
  protected override subjects = () => [gd.kuafusbk];
}
