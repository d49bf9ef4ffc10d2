/*
 * Offers the artefact rows of `yihuohecheng` as recipes and sends the chosen one to the server.
 * `recipes` splits what a row costs into fixed materials and coins, and the coins travel as text
 * in `price` until `make` has `canPay` judge them. The popup leaves the name of its first tab
 * empty and has a page for key 1 only.
 */
import { inOrder } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { StrangefireModel } from '#net/models/StrangefireModel';
import { cm, gd } from '#registry';
import { PopCommon } from '#ui/framework/PopCommon';
import { type Mix, MixPage } from '#ui/units/recipes/MixPage';
import { isCoin } from './materials';
import { placesOf, write } from './mixRows';
import { canPay } from '#ui/units/common/Act';

const ARTEFACTS = 3;
const MADE = 758;

/** Artefacts are made of fixed materials and others that the player chooses. */
class ShenQiSyntheticPage extends MixPage {
  protected readonly rulesText = 2830;
  protected readonly done = MADE;
  protected override subjects = () => [gd.worn, gd.strangeFireData, gd.bag];

  protected recipes(): Mix[] {
    return inOrder(cm.yihuohecheng).flatMap((row) => {
      if (row.type !== ARTEFACTS) return [];
      const materials = itemCounts(row.itemid);
      // The first entry is always a material.
      const coins = materials.filter((one, i) => i > 0 && isCoin(one));
      // With an item followed by a coin, the item becomes `fixed` and the coin `price`; a coin in
      // first place would stay in `fixed`.
      return [
        {
          key: row.id,
          name: row.name,
          dot: gd.strangeFireData.checkLevelUpHint(row),
          places: placesOf(row),
          fixed: materials.filter((one) => !coins.includes(one)),
          price: write(coins),
          gives: itemCounts(row.product),
          ...(gd.strangeFireData.hasProduct(row) && { text: '已拥有' }),
        },
      ];
    });
  }

  /**
   * A place left empty goes out as 0.
   */
  protected make({ key, price }: Mix, [first = 0, second = 0]: readonly number[]): void {
    if (canPay(price)) StrangefireModel.ins().send3(key, first, second);
  }
}

/** Artefacts have the only tab: the second one. */
export class ShenQiPop extends PopCommon {
  override radioName = ['', '神器'];
  override pages = { 1: ShenQiSyntheticPage };
}
