/*
 * A window of three tabs for dragon gear, where raising reuses the common craft page with its own
 * choice of recipes. That page gets a single group from `groupsOf`, and dots climb from recipe to
 * kind to group by way of `hint`.
 */
import type { Recipe } from '#data/bag/recipeParts';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { BagPopCompound } from '../craft/BagPopCompound';
import type { Group } from '../craft/recipes';
import { LongZhuangFenJie, LongZhuangHeCheng } from './dragonGear';

/** The recipes of dragon gear. */
const KIND = 600;
/**
 * These numbers key both pages and dots, and the names of the tabs stand in the same order.
 */
const Tab = { FUSE: 0, RAISE: 1, SPLIT: 2 } as const;

/** Dragon gear is made of common gear: all its recipes are listed, whatever the hero has. */
class LongZhuangCompound extends BagPopCompound {
  protected override groupsOf(): Group[] {
    // A group is known by the type of its first recipe alone, and the first group that matches is
    // taken. When none does, the page gets an empty list.
    const found = Object.entries(cm.compound).find(([, group]) => inOrder(group)[0]?.[0]?.type === KIND);
    if (!found) return [];
    const [key, group] = found;
    // A kind without recipes is left out; the others are named after their first recipe.
    const subs = Object.entries(group).flatMap(([sub, rows]) => {
      const recipes = inOrder(rows);
      const dot = recipes.some((recipe) => this.hint(recipe));
      return recipes[0] ? [{ key: Number(sub), name: recipes[0].name, dot, recipes }] : [];
    });
    const name = subs[0]?.recipes[0]?.name2 ?? '';
    return [{ key: Number(key), name, dot: subs.some(({ dot }) => dot), subs }];
  }

  protected override hint(recipe: Recipe): boolean {
    return gd.longzhuangdata.canMake(recipe);
  }
}

/** Gems live in dragon gear. */
export class LongZhuangPop extends PopCommon {
  override radioName = ['融合', '升级', '拆分'];
  override pages = {
    [Tab.FUSE]: LongZhuangHeCheng,
    [Tab.RAISE]: LongZhuangCompound,
    [Tab.SPLIT]: LongZhuangFenJie,
  };
  /**
   * Splitting has no entry, so this table gives it no dot.
   */
  override tabDots = {
    [Tab.FUSE]: () => gd.longzhuangdata.checkRongheRed(),
    [Tab.RAISE]: () => gd.longzhuangdata.checkHechengHint(),
  };
  protected override subjects = () => [gd.worn, gd.angler, gd.player, gd.bag, gd.longzhuangdata];
  override pageData = () => null;
}
