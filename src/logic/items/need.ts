import { ItemColumn } from '#config/rows/item';
import type { Tables } from '#config/tables';
import { INTO_GEAR } from '../gear/slots';
import { BEST_SKILL_LEVEL } from '../states';
import { itemCounts } from '../text/items';
import { entries, type Joined, numbers } from '../text/joined';
import type { ItemRow } from './GridData';

/** Kinds of use: what teaches a skill, gives a look, activates an artifact or lets the player choose a look. */
const [SKILL_BOOK, LOOK, ARTIFACT, LOOK_BOX] = [3, 4, 424, 422];
const EQUIPMENT = 2;

/** What somebody has of the things that can be had only once. */
export interface Owner {
  skillLevel(skillId: number): number;
  /** For good: a lent look goes back. */
  hasLook(titleId: number): boolean;
  /** The last artifact that is active. */
  artifact: number;
  worn(slot: number): ItemRow | undefined;
  /** How many of an item lie in his bag. */
  held(itemId: number): number;
}

type Rows = Pick<Tables, 'item' | 'compound_id'>;

const materials = new WeakMap<object, Set<number>>();

/** Whether a recipe takes it. */
function isMaterial(itemId: number, recipes: Tables['compound_id']): boolean {
  const known =
    materials.get(recipes) ??
    new Set(Object.values(recipes).flatMap((row) => itemCounts(row?.itemid1).map((one) => one.itemId)));
  materials.set(recipes, known);
  return known.has(itemId);
}

/** A piece that is good for nothing but its own slot: nobody takes a second one back. */
const isLone = (row: ItemRow, recipes: Tables['compound_id']): boolean =>
  row[ItemColumn.kind] === EQUIPMENT &&
  row[ItemColumn.stack] === 1 &&
  !row[ItemColumn.recycle] &&
  !row[ItemColumn.auction] &&
  !INTO_GEAR.includes(row[ItemColumn.craftKind]) &&
  !isMaterial(row[ItemColumn.id], recipes);

/** How many of a thing somebody can put to use, beside what he has learned, activated or put on: any number of most. */
export function neededBy(owner: Owner, row: ItemRow, rows: Rows): number {
  const [gift = 0, seconds = 0] = numbers(row[ItemColumn.useParam]);
  switch (row[ItemColumn.useKind]) {
    case SKILL_BOOK:
      return BEST_SKILL_LEVEL - owner.skillLevel(gift);
    case LOOK:
      return owner.hasLook(gift) ? 0 : seconds > 0 ? Infinity : 1;
    case ARTIFACT:
      return Number(gift > owner.artifact);
    case LOOK_BOX:
      return entries(row[ItemColumn.useParam], ';').reduce(
        (sum, looks) => sum + ofUse(owner, looks, rows),
        0,
      );
  }
  if (!isLone(row, rows.compound_id)) return Infinity;
  const worn = owner.worn(row[ItemColumn.slot]);
  const isWorn = worn && (worn === row || worn[ItemColumn.grade] > row[ItemColumn.grade]);
  return isWorn ? 0 : 1;
}

/** How many more of some goods somebody can put to use. What comes with other things isn't bought for itself. */
export function ofUse(owner: Owner, goods: Joined, rows: Rows): number {
  const [only, more] = itemCounts(goods);
  const row = rows.item[only?.itemId ?? 0];
  if (!only || !row || more) return Infinity;
  const left = neededBy(owner, row, rows) - owner.held(only.itemId);
  return left === Infinity ? left : Math.max(0, Math.floor(left / only.count));
}

/** Why nobody buys so many of some goods. */
export function tooMany(owner: Owner, goods: Joined, count: number, rows: Rows): string | undefined {
  const left = ofUse(owner, goods, rows);
  if (count <= left) return undefined;
  return left > 0 ? `再买${left}件就够了` : '已经有了，再买也用不上';
}
