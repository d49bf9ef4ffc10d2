/*
 * Two windows of tabbed pages, one for beast souls and one for magic weapons, over a base that
 * gives both the same subjects and the same way of passing arguments. Names, pages and dots are
 * matched by the position of the tab, so a new tab needs the same position in all three.
 */
import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { canInlay, FaBaoFenJieCompound } from './FaBaoFenJieCompound';
import { FaBaoCompound, ShouHunCompound } from './MagicCraftPage';
import { ShouHunFenJieCompound } from './ShouHunFenJieCompound';
import { ShouHunLianHun } from './ShouHunLianHun';
import { ShouHunZhuLingPanel } from './ShouHunZhuLingPanel';

/** Pages get what follows the tab. */
abstract class MagicPop extends PopCommon {
  protected override subjects = () => [gd.union, gd.crafting, gd.worn, gd.bag, gd.player, gd.magicweapon];

  override pageData(): WindowArgs {
    // Arguments 0, 2, 3 leave 2, 3 for the page, which a forging page reads as group and recipe.
    return new UIData(null, ...this.opd.args.slice(1));
  }
}

/** Beast souls. */
export class FaBaoPop extends MagicPop {
  override radioName = ['打造', '融合', '注灵', '炼魂'];
  override pages = [ShouHunCompound, ShouHunFenJieCompound, ShouHunZhuLingPanel, ShouHunLianHun];
  override tabDots = {
    0: () => gd.crafting.checkFaBaoAllRed(),
    1: () => gd.magicweapon.checkAllRed(),
    2: () => gd.magicweapon.checkShouHunZhuLingAllRed(),
    3: () => gd.magicweapon.checkLianHunAllRed(),
  };
}

/** Magic weapons. */
export class MagicWeaponPop extends MagicPop {
  override radioName = ['打造', '镶嵌'];
  override pages = [FaBaoCompound, FaBaoFenJieCompound];
  /**
   * Both the tab and the rows of its list are marked by one test, so they agree.
   */
  override tabDots = { 0: () => gd.crafting.checkFaBaoAllRed(), 1: canInlay };
}
