import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { FatePage } from './FatePage';
import { LotPage } from './LotPage';

/** The window of fate: its levels, and the lots of the day. */
export class TianMingPop extends PopCommon {
  override radioName = ['天命', '抽签'];
  override pages = [FatePage, LotPage];
  override tabDots = { 0: () => gd.tianming.updateHin(), 1: () => gd.chouqian.redHin() };
  protected override subjects = () => [gd.tianming, gd.chouqian, gd.bag];

  /** A second argument names the page for sure. */
  protected override askedPage(): unknown {
    return this.opd.args[1] ?? this.opd.args[0];
  }
}
