import type { Recipe } from '#data/bag/recipeParts';
import { checkCondition } from '#logic/conditions/check';
import { getDiscontentCondition } from '#logic/conditions/show';
import { checkCostItems } from '#logic/items/costs';
import { gradeOf, nameOf, slotOf } from '#logic/items';
import { inOrder } from '#logic/rows';
import { numberAt, toNumber } from '#logic/text/joined';
import { isOnRecipePage } from '#logic/items/recipePages';
import { cm, gd } from '#registry';

/** How recipes are listed: by their conditions, or while there is something to take apart. */
const Kind = { MAKE: 1, TAKE_APART: 2 } as const;

export interface SubGroup {
  key: number;
  name: string;
  dot: boolean;
  recipes: readonly Recipe[];
}
export interface Group {
  key: number;
  name: string;
  dot: boolean;
  subs: readonly SubGroup[];
}

export const takesApart = ({ type4 }: Recipe): boolean => type4 === Kind.TAKE_APART;

/** What a recipe is called: what it makes or takes apart. */
export const titleOf = (recipe: Recipe): string =>
  nameOf(numberAt(takesApart(recipe) ? recipe.itemid1 : recipe.product, 0));

const isUsedUp = ({ id, time }: Recipe): boolean => time > 0 && gd.countData.getCount(id) >= time;

function isOpen(recipe: Recipe): boolean {
  const { type4, pageHide, condition, closeCondition, itemid1 } = recipe;
  if (!checkCondition(condition) || isUsedUp(recipe)) return false;
  if (type4 !== Kind.TAKE_APART && pageHide !== 1 && closeCondition && checkCondition(closeCondition))
    return false;
  return type4 === Kind.MAKE || checkCostItems(itemid1, true);
}

/** What can be made only so many times stands last in its sub-group, and takes it along when it is used up. */
function isOver(recipes: readonly Recipe[]): boolean {
  const last = recipes.findLast(({ condition }) => checkCondition(condition));
  return !!last && last.type4 === Kind.MAKE && last.pageHide === 1 && isUsedUp(last);
}

/** The open recipes of a sub-group. Of gear those a little better than the own; when there are none, the last ones. */
export function listed(recipes: readonly Recipe[]): Recipe[] {
  if (isOver(recipes)) return [];
  const open = recipes.filter(isOpen);
  const best = new Map<number, number>();
  const fits = (recipe: Recipe): boolean => {
    const product = numberAt(recipe.product, 0);
    if (takesApart(recipe) || !product || !recipe.showLevel) return true;
    const slot = slotOf(product);
    const own = best.get(slot) ?? gd.crafting.bestOwned(slot);
    best.set(slot, own);
    const ahead = gradeOf(product) - own;
    return ahead >= 1 && ahead <= recipe.showLevel;
  };
  const fitting = open.filter(fits);
  const most = Math.max(0, ...open.map(({ showLevel }) => showLevel));
  return fitting.length > 0 || most === 0 ? fitting : open.slice(-most);
}

const hurdle = ({ condition }: Recipe): number => toNumber(cm.conditions[condition]?.conditionParam);

/** What the hero still lacks for the next recipe of a tab. */
export function nextBarrier(page: number): string {
  const [next] = Object.values(cm.compound)
    .flatMap((group) => inOrder(group).flatMap((rows) => inOrder(rows)))
    .filter(({ type, condition }) => isOnRecipePage(page, type) && !checkCondition(condition))
    .toSorted((a, b) => hurdle(a) - hurdle(b));
  return getDiscontentCondition(next?.condition ?? '');
}

/** The groups of a tab that have something to show. */
export function groupsOn(page: number): Group[] {
  return Object.entries(cm.compound).flatMap(([key, group]) => {
    if (!isOnRecipePage(page, inOrder(group)[0]?.[0]?.type ?? 0)) return [];
    const subs = Object.entries(group).flatMap(([sub, rows]): SubGroup[] => {
      const recipes = listed(inOrder(rows));
      const dot = recipes.some((recipe) => gd.crafting.checkCompoundInGroup(recipe));
      return recipes[0] ? [{ key: Number(sub), name: recipes[0].name, dot, recipes }] : [];
    });
    const name = subs[0]?.recipes[0]?.name2 ?? '';
    return subs.length > 0 ? [{ key: Number(key), name, dot: subs.some(({ dot }) => dot), subs }] : [];
  });
}
