import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import { callsForPay } from '#logic/items/costs';
import { canBeUsed } from '#logic/gear/equipment';
import { worn } from '#logic/items';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { fields } from '#logic/text/joined';
import { isOnRecipePage } from '#logic/items/recipePages';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { entered } from './AnglerData';

type ForgeRow = RowOf<'equipDuanzao'>[number];

const COMPOUND = 518;
/** Groups whose recipes are not made in the compound window's first page. */
const OTHER_GROUP = 1000;
const DIVINE_WEAPON = 3;

const forgeCost = ({ selectableCost, selectableCost2 }: ForgeRow): string =>
  fields(selectableCost, '|')[0] || selectableCost2;

/** Red dots of what can be made, forged and used. */
export class MakingDotsData extends DataBase {
  bagHCnumber = 0;
  bag_hasItemCanBeUse = 0;
  fashionduanzaoHint = false;
  shenbingduanzaoHint = false;
  /** Ten lucky draws at once, or one, can be paid. */
  xingyunchoujiangHint = 0;
  xingyunchoujiangOneHint = 0;
  private _compoundAnglerInHomeUI?: boolean | undefined;

  /** Some recipe of a page of the compound window can be made; -1 asks for all. */
  checkCompoundAngler(page = -1): boolean {
    if (!entered() || !checkOpenLevel(COMPOUND, Math.max(page, 0))) return false;
    const hint = Object.values(cm.compound).some((groups) => {
      const recipes = Object.values(groups).flat();
      return (
        isOnRecipePage(page, recipes[0]?.type ?? 0) &&
        recipes.some(
          (recipe) =>
            gd.crafting.checkCompoundInGroup(recipe) &&
            (recipe.type4 === 2 || !recipe.closeCondition || !checkCondition(recipe.closeCondition)),
        )
      );
    });
    if (page < 0) this._compoundAnglerInHomeUI = hint;
    return hint;
  }

  /** The bag has changed: the answer is worked out again when it is asked for. */
  forgetCompounds(): void {
    this._compoundAnglerInHomeUI = undefined;
  }

  /** For the main screen, which asks often. */
  getCompoundAnglerInHomeUI(): boolean {
    return this._compoundAnglerInHomeUI ?? this.checkCompoundAngler();
  }

  checkBagHCAngler(notify = true): void {
    if (!entered() || !checkOpenLevel(COMPOUND)) return;
    const groups = Object.entries(cm.compound).filter(([group]) => Number(group) !== OTHER_GROUP);
    this.bagHCnumber = Number(groups.some(([, recipes]) => gd.crafting.checkCompound(recipes)));
    gd.angler.tell(notify);
  }

  /** The bag has an item that is offered for use and can be used now. */
  checkHasItemCanBeUse(notify = true): void {
    this.bag_hasItemCanBeUse = Number(entered() && gd.bag.itemList.some(({ itemId }) => canBeUsed(itemId)));
    gd.angler.tell(notify);
  }

  /** The next title of the forging chain can be made. */
  checkFashionduanzaoHint(): void {
    const { titleDic } = gd.fame;
    const next = cm.equipDuanzao[0]?.find(
      (row) => titleDic[row.id] && !titleDic[row.nextLv] && checkCondition(row.showCondition),
    );
    this.fashionduanzaoHint = entered() && !!next && callsForPay(forgeCost(next));
  }

  /** The piece worn at a slot can be forged further. */
  checkEquipduanzaoHint(slot: number): boolean {
    const id = worn(slot)?.itemId;
    return (cm.equipDuanzao[slot] ?? []).some(
      (row) => row.id === id && checkCondition(row.showCondition) && callsForPay(forgeCost(row)),
    );
  }

  /** A divine weapon, worn or in the bag, can be forged further. */
  checkShenbingduanzaoHint(): void {
    const has = (slot: number, id: number) =>
      worn(slot)?.itemId === id || gd.bag.equipList.some(({ itemId }) => itemId === id);
    this.shenbingduanzaoHint =
      entered() &&
      Object.entries(cm.equipDuanzao).some(([slot, rows]) => {
        const end = rows.findIndex(
          (row) => row.type2 !== DIVINE_WEAPON || !checkCondition(row.showCondition),
        );
        const open = end < 0 ? rows : rows.slice(0, end);
        return open.some((row) => has(Number(slot), row.id) && callsForPay(row.selectableCost2));
      });
  }

  /** Two strange fires can be made into one. */
  strangeFireSyntheticHint(): boolean {
    return Object.values(cm.yihuohecheng).some((row) => row.type === 1 && gd.upgrades.canMakeFire(row));
  }

  /** One draw, or ten at once, of an activity's treasure can be paid. */
  checkSanguoMibaoHint({ activityType }: RowOf<'activitys'>): number {
    const costs = cm.treasuryCost[activityType];
    return Number([costs?.[1], costs?.[10]].some((row) => callsForPay(row?.cost, false)));
  }

  checkxingyunchoujiangHint({ activityType }: RowOf<'activitys'>): void {
    const costs = cm.treasuryCost[activityType];
    this.xingyunchoujiangHint = Number(callsForPay(costs?.[10]?.cost));
    this.xingyunchoujiangOneHint = Number(callsForPay(costs?.[1]?.cost));
  }
}
