/*
 * Forges magic weapons and, by a subclass, beast souls, from recipes folded by group. `draw`
 * builds the folds, applies once what the opener asked for, then shows the chosen recipe with its
 * needs, products and fee. The button goes through `make`, which checks the cost with `lacks`
 * before it sends the recipe. The subclass changes the preview, the names of needs, the products
 * and the check, and keeps this flow.
 */
import { ItemColumn } from '#config/rows/item';
import type { RowOf } from '#config/tables';
import { checkCostItems } from '#logic/items/costs';
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { inOrder } from '#logic/rows';
import { type ItemCount, itemCounts } from '#logic/text/items';
import { numbers } from '#logic/text/joined';
import { MagicweaponModel } from '#net/models/MagicweaponModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { BagEquipRender } from '#ui/framework/cells/BagEquipRender';
import { UIBase } from '#ui/framework/UIBase';
import { showSource } from '#ui/units/common/Act';
import { rules } from '#ui/units/common/rules';
import { type Need, needOf } from '#ui/units/recipes/NeedCell';
import { leavesFirst } from '#ui/framework/manager/innerParts';

type Recipe = RowOf<'fabaohecheng'>[number];

const RULES = 2748;
/** The row of `global` with the beast souls that can be made. */
const SOULS = 46081;

/** Magic weapons are forged. It opens with a group and a recipe, counted from 1. */
export class FaBaoCompound extends skinned(UIBase, 'FaBaoCompoundSkin') {
  protected override subjects = () => [gd.union, gd.crafting, gd.worn, gd.bag, gd.player];
  /**
   * Group and recipe wanted by the opener, until the first `draw` uses them up.
   */
  private asked: number[] = [];
  /** What the preview shows; without it there is none. */
  protected readonly shown: readonly number[] = [];

  protected override myCreated(): void {
    rules(this.btn_help, RULES);
    this.folds.onChoose(() => this.draw());
    this.listObj.itemRenderer = BagEquipRender;
    onTap(this.btn_show, () => (this.grp_show.visible = !this.grp_show.visible));
    onTap(this.btn_close, () => (this.grp_show.visible = false));
    leavesFirst(this.grp_show);
  }

  override refr(): void {
    this.asked = this.opd.args.map(Number);
    this.grp_show.visible = false;
  }

  protected needOf = (cost: ItemCount): Need => needOf(cost);
  /** What comes out, of which it is one. */
  protected productsOf = ({ random }: Recipe) => itemCounts(random, '|');

  /**
   * Searches all groups, because a fold's chosen key is the bare id of the recipe. Nothing chosen
   * gives undefined, and the panel is hidden.
   */
  private get recipe(): Recipe | undefined {
    const rows = inOrder(cm.fabaohecheng).flatMap((group) => inOrder(group));
    return rows.find(({ id }) => id === this.folds.chosen);
  }

  protected override draw(): void {
    const folds = Object.entries(cm.fabaohecheng).map(([key, rows]) => ({
      key: Number(key),
      name: rows[0]?.name ?? '',
      dot: gd.crafting.checkFabaoHecheng(rows),
      entries: rows.map((row) => ({
        key: row.id,
        name: row.page2,
        dot: gd.crafting.checkFaBaoHechengByCfg(row),
      })),
    }));
    // Takes the numbers out and leaves the array empty, so later redraws don't override what the
    // player has chosen since. With 2, 3 the second fold opens at its third recipe.
    const [group, place] = this.asked.splice(0);
    // A group that is missing, 0 or beyond the last fold asks for no fold.
    this.folds.showFolds(folds, folds[(group || 1) - 1] && group ? folds[group - 1]?.key : undefined);
    // A recipe without a group is counted in the first fold: 0, 3 gives its third entry.
    const wanted = place ? folds[(group || 1) - 1]?.entries[place - 1] : undefined;
    // Has to be set before `recipe` is read below, or the panel would show the former choice.
    if (wanted) this.folds.chosen = wanted.key;

    const { recipe } = this;
    this.panel.visible = !!recipe;
    this.btn_show.visible = this.shown.length > 0;
    this.listObj.show(this.shown.map((itemId) => GridFactory.createItemGridVo(itemId, null, 1)));
    if (!recipe) return;
    // Of three entries the first two become needs and the third the price. A single entry leaves
    // no needs, and an empty cost no price.
    const costs = itemCounts(recipe.cost);
    // The last entry is the fee.
    const fee = costs.at(-1);
    // A lone product names the panel; with several, or none, the recipe's own `page2` does.
    const products = this.productsOf(recipe);
    this.panel.show({
      name: products.length === 1 ? nameOf(products[0]?.itemId ?? 0) : recipe.page2,
      needs: costs.slice(0, -1).map((cost) => this.needOf(cost)),
      gives: products.map(({ itemId, count }) => ({
        item: GridFactory.createItemGridVo(itemId, null, count),
      })),
      text: recipe.text,
      deal: {
        caption: '打 造',
        ...(fee && { price: `${fee.itemId}#${fee.count}` }),
        dot: gd.crafting.checkFaBaoHechengByCfg(recipe),
        run: () => this.make(recipe),
      },
    });
  }

  /**
   * True when the cost can't be paid, and then it also tells the player so.
   */
  protected lacks({ cost }: Recipe): boolean {
    const lacks = !checkCostItems(cost, true);
    if (lacks) ncm.err('消耗不足！');
    return lacks;
  }

  /**
   * The fee is checked along with the materials, as the whole cost is passed. When something is
   * lacking, the player is shown where to get it and no request goes out; the result says whether
   * one did.
   */
  private make(recipe: Recipe): boolean {
    if (this.lacks(recipe)) {
      showSource({ price: recipe.cost });
      return false;
    }
    MagicweaponModel.ins().send1(recipe.id);
    return true;
  }
}

/** Beast souls are made the same way. Of several products the last one shows. */
export class ShouHunCompound extends FaBaoCompound {
  protected override readonly shown = numbers(cm.global[SOULS]?.value);
  protected override needOf = (cost: ItemCount) => {
    return { ...needOf(cost), name: cm.item[cost.itemId]?.[ItemColumn.name2] ?? '' };
  };
  /**
   * The panel therefore gets one product at most, and is named after it.
   */
  protected override productsOf = ({ random }: Recipe) => itemCounts(random, '|').slice(-1);
  /**
   * Gives no message of its own; `make` still shows the source of what is lacking.
   */
  protected override lacks = ({ cost }: Recipe) => !checkCostItems(cost, true, true);
}
