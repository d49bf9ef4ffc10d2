import { gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { ZhunHunPanel } from '../arts/ZhunHunPanel';
import { FuxiPage } from './FuxiPage';
import { SoulTemperingPage } from './SoulTemperingPage';

/** The window of general souls: how they are tempered, and the Fuxi set. */
export class JiangHunZhuangBeiPop extends PopCommon {
  override radioName = ['淬灵', '伏羲', '铸魂'];
  override pages = [SoulTemperingPage, FuxiPage, ZhunHunPanel];
  override tabDots = { 1: () => gd.fuxiData.checkHint(), 2: () => gd.crafting.updateAllZhuHunHint() };
  protected override subjects = () => [gd.crafting, gd.bag, gd.player, gd.fuxiData];
}
