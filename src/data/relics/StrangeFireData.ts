import { callsForPay, checkCostItems1 } from '#logic/items/costs';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

type Recipe = (typeof cm.yihuohecheng)[number];

/** The recipes that show hints. */
const HINTED_TYPE = 3;

/** Alien fires and divine artefacts: which of them could be made. Results go out as notifications. */
export class StrangeFireData extends DataBase {
  /** The pages on which something could be made since the login. */
  shenQiLevelUpHint: Record<number, true> = {};

  /** Asks for every recipe, so that every page is marked. */
  checkShenQiAllLevelUpHint(): boolean {
    return inOrder(cm.yihuohecheng).filter((recipe) => this.checkLevelUpHint(recipe)).length > 0;
  }

  /** The hero wears what a recipe gives, or it waits in his bag. Another one would be of no use to him. */
  hasProduct({ product }: Recipe): boolean {
    return gd.bag.getCount(numberAt(product, 0), true, true, true, true) > 0;
  }

  checkLevelUpHint(recipe: Recipe): boolean {
    const canMake =
      recipe.type === HINTED_TYPE &&
      !this.hasProduct(recipe) &&
      callsForPay(recipe.itemid) &&
      this.checkItemCareerItems(recipe.itemCareer) &&
      this.checkItemCareerItems(recipe.itemCareer2);
    if (canMake) this.shenQiLevelUpHint[recipe.page] = true;
    return canMake;
  }

  /** One of the items is enough; nothing to choose from is enough too. */
  checkItemCareerItems(choice: string): boolean {
    return checkCostItems1(choice);
  }
}
