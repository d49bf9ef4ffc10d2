import { gd, type WindowArgs } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { UIData } from '#ui/framework/UIData';
import { BagPopCompound } from './BagPopCompound';
import { CompoundRandomPanel, luckAsks } from './CompoundRandomPanel';

/** The tabs that list recipes, by what their groups are for. */
const RECIPES = [0, 1, 2, 3, 5, 6];
const LUCK = 4;

/** Things are made of others, and taken apart again. It opens with a tab, a group and a sub-group. */
export class HechengPop extends PopCommon {
  override radioName = ['合成', '异宝', '特戒', '神装', '五行', '装备', '材料'];
  override pages = {
    ...Object.fromEntries(RECIPES.map((page) => [page, BagPopCompound])),
    [LUCK]: CompoundRandomPanel,
  };
  override tabDots = {
    ...Object.fromEntries(RECIPES.map((page) => [page, () => gd.makingDots.checkCompoundAngler(page)])),
    [LUCK]: luckAsks,
  };
  protected override subjects = () => [
    gd.recycling,
    gd.crafting,
    gd.worn,
    gd.angler,
    gd.player,
    gd.insure,
    gd.skill,
    gd.countData,
    gd.task,
  ];

  /** Pages know their tab. The group that the opener asked for reaches the first one only. */
  override pageData(page: number): WindowArgs {
    const { args } = this.opd;
    this._openData = null;
    return new UIData(page, ...args);
  }
}
