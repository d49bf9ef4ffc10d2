import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { FuxiPage } from './FuxiPage';
import { SoulTemperingPage } from './SoulTemperingPage';

/** The window of general souls: how they are tempered, and the Fuxi set. */
export class JiangHunZhuangBeiPop extends PopCommon {
  override radioName = ['淬灵', '伏羲'];
  override pages = [SoulTemperingPage, FuxiPage];
  override tabDots = { 1: () => gd.fuxiData.checkHint() };
  protected override subjects = () => [gd.bag, gd.player, gd.fuxiData];
}
