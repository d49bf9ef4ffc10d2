/*
 * Joins the privilege cards and the relics in one window; names, pages and dots belong together by
 * their place, so they have to be reordered together.
 */
import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { ArtifactPage } from '../relics/ArtifactPage';
import { CardsPage } from './CardsPage';

/** What is granted for good. */
export class MengZhuLingPop extends PopCommon {
  override radioName = ['特权', '法器'];
  override pages = [CardsPage, ArtifactPage];
  override tabDots = {
    0: () => gd.privilege.checkRedHint(),
    1: () => gd.goalVipData.checkRedhint(),
  };
  protected override subjects = () => [gd.goalVipData, gd.bag, gd.privilege, gd.recharge, gd.store];
}
