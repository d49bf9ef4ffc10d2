import { ItemColumn } from '#config/rows/item';
import { HandPick } from '#logic/items/HandPick';
import { isItemShowArrow, type ItemLike } from '#logic/gear/equipment';
import { checkNbvalue, checkSubType, piecePower } from '#logic/gear/power';
import { slotOf, worn } from '#logic/items';
import type { GridData } from '#logic/items/GridData';
import { keyOf } from '#logic/keys';
import { fields } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { storage } from '#platform/services/storage';
import { cm, gd } from '#registry';
import { partsOf } from './recipeParts';

/** From this quality on nobody misses a piece without having been asked, and from the next one on none goes by itself. */
const PRECIOUS = 40;
const SPLENDID = 50;
/** The kind of recipes that make something. */
const MAKE = 1;
/** What using a box does: it opens, or lets the player choose. */
const BOXES = [2, 222];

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

/** The most of a thing that a recipe takes. */
function neededOf(wanted: number): number {
  const taken = Object.values(cm.compound_id).flatMap((recipe) =>
    recipe?.type4 === MAKE ? partsOf(recipe).materials.filter(([itemId]) => itemId === wanted) : [],
  );
  return Math.max(0, ...taken.map(([, count]) => count));
}

/** So rare that it never goes without the player's word. */
export const isSplendid = (itemId: number): boolean => qualityOf(itemId) >= SPLENDID;

/** Whether it may go while the player isn't looking. */
export const mayGoByItself = (item: Recyclable): boolean =>
  mayRecycle(item) && !isSplendid(item.itemId) && neededOf(item.itemId) === 0;

/** How many the hero keeps of what others take back: boxes and gear that he will wear, and pieces that recipes ask for. */
export function keptOf(itemId: number): number {
  const row = cm.item[itemId];
  const isMissed = gd.bag.equipList.some((piece) => piece.itemId === itemId && isWanted(piece));
  if (isMissed || BOXES.includes(row?.[ItemColumn.useKind] ?? 0)) return Infinity;
  return row?.[ItemColumn.slot] ? neededOf(itemId) : 0;
}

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
  private isRecalled = false;

  /** `store`: where the items lie. What the player keeps there he keeps after his next login, too: it would go by itself. */
  constructor(
    items: () => readonly Recyclable[],
    private readonly store: string,
  ) {
    super(items, (item) => gd.bag.isTicked(item.itemId) && mayRecycle(item));
  }

  private get key(): string {
    return `kept.${this.store}.${gd.player.uid}`;
  }

  override has(item: Recyclable): boolean {
    if (!this.isRecalled) for (const kept of fields(storage.get(this.key), ',')) this.byHand.set(kept, false);
    this.isRecalled = true;
    return super.has(item);
  }

  override end(): void {
    super.end();
    const kept = this.items().filter(({ lid }) => this.byHand.has(keyOf(lid)));
    storage.set(this.key, kept.map(({ lid }) => keyOf(lid)).join());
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
