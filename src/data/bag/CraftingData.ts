import { ItemColumn } from '#config/rows/item';
import { checkCondition } from '#logic/conditions/check';
import { Global } from '#logic/globals';
import { gradeOf, kindOf, slotOf, worn, wornGrade } from '#logic/items';
import { checkCostItems, isLikely, isPrecious } from '#logic/items/costs';
import { insuredCount } from '#logic/items/usable';
import type { Rows } from '#logic/rows';
import { itemCounts } from '#logic/text/items';
import { lists, numberAt, numbers } from '#logic/text/joined';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import type { CompoundModel } from '#net/models/CompoundModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { ItemKind } from './BagData';
import { partsOf, type Recipe } from './recipeParts';

/** Recipes by sub-group. */
type Recipes = Readonly<Record<string | number, Rows<Recipe>>>;

/** The item that makes recipes cheaper while it is worn, with its rate, and what it makes cheaper. */
const DISCOUNT = 35602;
const DISCOUNTED = 35603;
const FASHION = '时装合成';
const CLOTHES = 1;

const allOf = (groups: Recipes): Recipe[] =>
  Object.values(groups).flatMap((recipes) => Object.values(recipes));

/** Clothes that the player had for a while and has no more don't call for making them again. */
function isExpiredFashion(recipe: Recipe): boolean {
  if (recipe.name !== FASHION) return false;
  const titleId = numberAt(cm.item[numberAt(recipe.product, 0)]?.[ItemColumn.useParam], 0);
  const owned = gd.fame.titleDic[titleId];
  return cm.title[titleId]?.type === CLOTHES && !!owned?.timeout && owned.timeout < serverNow() / 1000;
}

/** Which recipes can be made, and which a red dot asks for. */
export class CraftingData extends DataBase {
  /** Whether the player wants to pay for certain success; undefined until he has said so. */
  compoundSelect?: boolean;
  comPound = true;
  quickCompoundBoo = false;
  /** How far the random recipes are blessed: recipe and progress joined by "#". */
  blessStrArr: string[] = [];
  /** What recipes succeed more often by: recipe and ten-thousandths. */
  extraProbabilityArr: Reply<typeof CompoundModel, 21> = [];

  /**
   * Whether a red dot asks for a recipe: it can be made now, and mostly succeeds or costs nothing when it fails. What is made by
   * the dozen, as potions and gems are, players make when they need it: its materials serve for more.
   */
  checkCompoundInGroup(recipe: Recipe): boolean {
    if (recipe.prompt || recipe.prompt2 || !checkCondition(recipe.condition)) return false;
    const { product, materials } = partsOf(recipe);
    if (!product || !(recipe.itemSave || isLikely(recipe.probability))) return false;
    if (materials.some(([itemId]) => isPrecious(itemId))) return false;
    const isRated = kindOf(product) === ItemKind.EQUIPMENT && !cm.item[product]?.[ItemColumn.special];
    if (isRated && this.hasAsGood(product)) return false;
    if (recipe.type4 === 2 ? !this.hasSpare(recipe) : !checkCondition(recipe.condition3)) return false;
    if (recipe.time && gd.countData.getCount(recipe.id) >= recipe.time) return false;
    const isHeld = materials.every(
      ([itemId, count]) => this.heldForCompound(itemId) >= this.discounted(itemId, count),
    );
    // Such recipes are listed only for gear that is better than what lies in the bag, too.
    return isHeld && !(recipe.showLevel && this.bestOwned(slotOf(product)) >= gradeOf(product));
  }

  /** The hero wears gear that is as good as this piece, or the piece itself waits in his bag. */
  private hasAsGood(itemId: number): boolean {
    return (wornGrade(slotOf(itemId)) ?? -1) >= gradeOf(itemId) || gd.bag.getCount(itemId, true) > 0;
  }

  /** Something can be taken apart that the hero won't miss. */
  private hasSpare(recipe: Recipe): boolean {
    const isSpare = partsOf(recipe).materials.every(([itemId]) => gd.recycling.canSpare(itemId));
    return isSpare && checkCostItems(recipe.itemid1, true);
  }

  /** The highest grade that the hero has for a slot, on him or in his bag. */
  bestOwned(slot: number): number {
    const grades = gd.bag.getSubtype(slot).map(({ itemId }) => gradeOf(itemId));
    return Math.max(0, wornGrade(slot) ?? 0, ...grades);
  }

  /** In the bag, and worn in its slot. */
  private heldForCompound(itemId: number): number {
    const held = gd.bag.getCount(itemId, true, false, false);
    if (kindOf(itemId) !== ItemKind.EQUIPMENT) return held;
    const piece = worn(slotOf(itemId))?.itemId;
    const twin = cm.item[itemId]?.[ItemColumn.twin];
    const onBody = piece !== undefined && (piece === itemId || piece === twin) ? 1 : 0;
    return held + onBody - insuredCount(itemId, true);
  }

  /** How much of a currency a recipe takes from the hero. */
  discounted(itemId: number, count: number): number {
    const [discountItem = 0, rate = 0] = numbers(cm.global[DISCOUNT]?.value);
    const isWorn = discountItem > 0 && worn(slotOf(discountItem))?.itemId === discountItem;
    return isWorn && lists(cm.global[DISCOUNTED]?.value, itemId) ? (count * (10000 - rate)) / 10000 : count;
  }

  /** Whether some recipe of a group can be made and is still open. */
  checkCompound(groups: Recipes): boolean {
    return allOf(groups).some(
      (recipe) =>
        !(recipe.closeCondition && checkCondition(recipe.closeCondition)) &&
        checkCondition(recipe.condition) &&
        !isExpiredFashion(recipe) &&
        this.checkCompoundInGroup(recipe),
    );
  }

  /** The same among the recipes that can close. */
  checkCompoundCloseCondition(groups: Recipes): boolean {
    return allOf(groups).some(
      (recipe) =>
        !!recipe.closeCondition &&
        !checkCondition(recipe.closeCondition) &&
        checkCondition(recipe.condition) &&
        this.checkCompoundInGroup(recipe),
    );
  }

  /** Only guild members are told that treasures can be made. */
  checkFaBaoHechengByCfg(row: { cost: string }): boolean {
    return gd.union.haveUnion && checkCostItems(row.cost, true);
  }

  checkFabaoHecheng(rows: Rows<{ cost: string }>): boolean {
    return Object.values(rows).some((row) => this.checkFaBaoHechengByCfg(row));
  }

  /** Some treasure can be made. */
  checkFaBaoAllRed(): boolean {
    return Object.values(cm.fabaohecheng).some((rows) => this.checkFabaoHecheng(rows));
  }

  updateBlessInfo(message: Reply<typeof CompoundModel, 15>): void {
    const { configId, blessProgress } = message;
    const place = this.blessStrArr.findIndex((entry) => numberAt(entry, 0) === configId);
    const entry = `${configId}#${blessProgress}`;
    if (place >= 0) this.blessStrArr[place] = entry;
    else this.blessStrArr.push(entry);
    this.sendNotif(573, message);
  }

  compoundExtraProbability(list: Reply<typeof CompoundModel, 21> = []): void {
    this.extraProbabilityArr = list;
    this.sendNotif(737, list);
  }

  /** Whether a random recipe's blessing is full. */
  checkBlessHint(recipeId: number): boolean {
    const entry = this.blessStrArr.find((blessing) => numberAt(blessing, 0) === recipeId);
    const full = cm.compound2[recipeId]?.bless;
    return !!entry && !!full && numberAt(entry, 1) >= full;
  }

  /** The places of the generals, with the piece worn there. */
  getEquipPosList() {
    return Object.values(cm.jiang).flatMap((levels, index) => {
      const row = levels[0];
      return row ? { ...row, index, eq: worn(row.pos) } : [];
    });
  }

  /** Some place has a piece that a general can guard. */
  checkZhuHun(): boolean {
    return this.getEquipPosList().some(
      ({ eq }) => !!eq && checkCondition(cm.item[eq.itemId]?.[ItemColumn.soulCondition]),
    );
  }

  /** Whether the normal, or the high-grade, wash of a root can be paid. */
  checkZhuHunCost(high = false): boolean {
    const cost = itemCounts(cm.global[Global.SOUL_WASHING]?.value)[high ? 1 : 0];
    return !!cost && gd.bag.getCount(cost.itemId, true) >= cost.count;
  }

  updateAllZhuHunHint(): boolean {
    return this.checkZhuHunCost() || this.checkZhuHunCost(true);
  }
}
