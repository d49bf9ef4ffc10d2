import { ItemColumn } from '#config/rows/item';
import { HandPick } from '#logic/items/HandPick';
import { isItemShowArrow, type ItemLike } from '#logic/gear/equipment';
import { checkNbvalue, checkSubType, piecePower } from '#logic/gear/power';
import { slotOf, worn } from '#logic/items';
import type { GridData } from '#logic/items/GridData';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { partsOf } from './recipeParts';

/** From this quality on nobody misses a piece without having been asked, and from the next one on none goes by itself. */
const PRECIOUS = 40;
const SPLENDID = 50;
/** The kind of recipes that make something. */
const MAKE = 1;

/** An item of a bag or warehouse. */
export type Recyclable = ItemLike & { lid: Long };

/** Gear that is worth more to him than what he wears in its place, and books that teach him something new. */
export function isWanted(item: ItemLike): boolean {
  const row = cm.item[item.itemId];
  if (isItemShowArrow(item) || gd.skill.newSkillIn(row)) return true;
  if (!row?.[ItemColumn.slot] || row[ItemColumn.career] !== gd.player.career) return false;
  return row[ItemColumn.power] > checkNbvalue(checkSubType(row[ItemColumn.slot]));
}

/** Whether an item may go: it isn't insured, none of the player's filters keeps it, and it is no better than what he wears. */
export function mayRecycle(item: Recyclable): boolean {
  const { jiPinRecycleBoo, benZhiYeRecycleBoo, fuHunRecycleBoo } = gd.bag;
  const isExcellent = !!item.jiPinBean?.attributeType.length;
  const isOwn = cm.item[item.itemId]?.[ItemColumn.career] === gd.player.career;
  const hasGem = !!(item.gemId || item.tiTanGemId || item.hunDunGemId);
  const isKept =
    (isExcellent && !jiPinRecycleBoo) || (isOwn && !benZhiYeRecycleBoo) || (hasGem && !fuHunRecycleBoo);
  return !isKept && !gd.insure.isInsured(item.lid) && !isWanted(item);
}

const qualityOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.quality] ?? 0;

const isMaterial = (wanted: number): boolean =>
  Object.values(cm.compound_id).some(
    (recipe) => recipe?.type4 === MAKE && partsOf(recipe).materials.some(([itemId]) => itemId === wanted),
  );

/** So rare that it never goes without the player's word. */
export const isSplendid = (itemId: number): boolean => qualityOf(itemId) >= SPLENDID;

/** Whether it may go while the player isn't looking. */
export const mayGoByItself = (item: Recyclable): boolean =>
  mayRecycle(item) && !isSplendid(item.itemId) && !isMaterial(item.itemId);

/** Whether it is a plain piece, worth no more than what the hero wears in its place. */
export function isOutgrown(item: Recyclable): boolean {
  const place = checkSubType(slotOf(item.itemId));
  const isCommon = qualityOf(item.itemId) < PRECIOUS;
  const isPlain = isCommon && !item.jiPinBean?.attributeType.length && !item.gemId && !item.jingLianLevel;
  return isPlain && !!worn(place) && piecePower(item as GridData) <= checkNbvalue(place);
}

/**
 * What of a bag or warehouse goes when the player recycles: the ticked items that may go, and what he changed by hand.
 */
export class RecyclePick extends HandPick<Recyclable> {
  constructor(items: () => readonly Recyclable[]) {
    super(items, (item) => gd.bag.isTicked(item.itemId) && mayRecycle(item));
  }

  /** False: it can't be recycled at all. */
  override toggle(item: Recyclable): boolean {
    return gd.bag.canRecycle(item.itemId) && !gd.insure.isInsured(item.lid) && super.toggle(item);
  }

  /** The unique ids of all that goes, by their text. */
  lids(): Record<string, Long> {
    return Object.fromEntries(this.picked().map(({ lid }) => [lid.toString(), lid]));
  }
}
