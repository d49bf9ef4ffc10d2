import { ItemColumn } from '#config/rows/item';
import { HandPick } from '#logic/items/HandPick';
import { isItemShowArrow, type ItemLike } from '#logic/gear/equipment';
import { checkNbvalue, checkSubType, piecePower } from '#logic/gear/power';
import { SECOND_SLOTS } from '#logic/gear/slots';
import { slotOf, worn } from '#logic/items';
import type { GridData } from '#logic/items/GridData';
import { insetsOf, isRaised, isSpecial, isWorkedOn, plainestFirst } from '#logic/items/traits';
import { keyOf } from '#logic/keys';
import { fields } from '#logic/text/joined';
import type { Long } from '#platform/Long';
import { storage } from '#platform/services/storage';
import { cm, gd } from '#registry';
import { isHandSlot } from './BagData';
import { partsOf, type Recipe } from './recipeParts';

/** From this quality on nobody misses a piece without having been asked, and from the next one on none goes by itself. */
const PRECIOUS = 40;
const SPLENDID = 50;
/** The kind of recipes that make something. */
const MAKE = 1;
/** What crafting takes magic weapons and beast souls for. */
const MAGIC = 7;
/** What using a box does: it opens, or lets the player choose. */
const BOXES = [2, 222];

/** An item of a bag or warehouse. */
export type Recyclable = ItemLike & { lid: Long };
/** The same as cells have it. */
type Copied = ItemLike & { lid: Long | null };

/** What recipes take of a thing. */
interface Demand {
  most: number;
  /** Recipes that work only so often. */
  rare: Recipe[];
}

const demands = new WeakMap<typeof cm.compound_id, Map<number, Demand>>();

function demandFor(wanted: number): Demand | undefined {
  const recipes = cm.compound_id;
  let read = demands.get(recipes);
  if (!read) {
    demands.set(recipes, (read = new Map<number, Demand>()));
    for (const recipe of Object.values(recipes)) {
      if (recipe?.type4 !== MAKE) continue;
      for (const [itemId, count] of partsOf(recipe).materials) {
        const { most, rare } = read.get(itemId) ?? { most: 0, rare: [] };
        read.set(itemId, { most: Math.max(count, most), rare: recipe.time ? [...rare, recipe] : rare });
      }
    }
  }
  return read.get(wanted);
}

/** The most of a thing that a recipe takes. */
export const neededOf = (itemId: number): number => demandFor(itemId)?.most ?? 0;

/** Something that is made but once begins with this piece, and he hasn't made it yet. */
function isRareStart(itemId: number): boolean {
  const career = cm.item[itemId]?.[ItemColumn.career];
  if (career && career !== gd.player.career) return false;
  return !!demandFor(itemId)?.rare.some(({ id, time }) => gd.countData.getCount(id) < time);
}

/**
 * Gear that is worth more to him than what he wears in its place or what sits in it, books that teach him something new, and
 * what a task or a recipe for something rare asks for.
 */
export function isWanted(item: ItemLike): boolean {
  if (gd.task.asksFor(item.itemId) || isRareStart(item.itemId)) return true;
  const row = cm.item[item.itemId];
  // The fire in what he wears goes over to it.
  const hunDunGemId = item.hunDunGemId || (worn(checkSubType(slotOf(item.itemId)))?.hunDunGemId ?? 0);
  if (isItemShowArrow({ ...item, hunDunGemId }) || gd.skill.newSkillIn(row)) return true;
  if (row?.[ItemColumn.craftKind] === MAGIC) return gd.magicweapon.isOfUse(item);
  if (!row?.[ItemColumn.slot] || row[ItemColumn.career] !== gd.player.career) return false;
  return row[ItemColumn.power] > checkNbvalue(checkSubType(row[ItemColumn.slot]));
}

/** Whether he will wear this very piece: of equal ones as many as he has places for, the best of them. */
function isToBeWorn(item: Copied, among: readonly Copied[]): boolean {
  if (!isWanted(item)) return false;
  const equal = among.filter(({ itemId }) => itemId === item.itemId).toSorted((a, b) => plainestFirst(b, a));
  return equal.findIndex(({ lid }) => keyOf(lid) === keyOf(item.lid)) < placesFor(item.itemId);
}

const placesFor = (itemId: number): number => (SECOND_SLOTS[slotOf(itemId)] ? 2 : 1);

const isWearable = (itemId: number): boolean => (cm.item[itemId]?.[ItemColumn.level] ?? 0) <= gd.player.level;

/** Better ones that he can wear at once lie beside it. */
function isOutdone(item: Copied, among: readonly Copied[]): boolean {
  const slot = slotOf(item.itemId);
  const better = among.filter(
    (other) =>
      slotOf(other.itemId) === slot &&
      isWearable(other.itemId) &&
      piecePower(other as GridData) > piecePower(item as GridData) &&
      isWanted(other),
  );
  return slot > 0 && better.length >= placesFor(item.itemId);
}

/** It isn't insured or at hand, nobody has worked on it, and none of the player's filters keeps it. */
function isFree(item: Copied): boolean {
  const { jiPinRecycleBoo, benZhiYeRecycleBoo, fuHunRecycleBoo } = gd.recycling;
  const isExcellent = !!item.jiPinBean?.attributeType.length;
  const isOwn = cm.item[item.itemId]?.[ItemColumn.career] === gd.player.career;
  const isFilled = insetsOf(item).length > 0;
  const isKept =
    (isExcellent && !jiPinRecycleBoo) || (isOwn && !benZhiYeRecycleBoo) || (isFilled && !fuHunRecycleBoo);
  return !isKept && !isHandSlot(item.gridIndex ?? 0) && !isRaised(item) && !gd.insure.isInsured(item.lid);
}

/** Whether an item may go from where it lies: it is free to go, and he won't wear it. */
export const mayRecycle = (item: Copied, among: readonly Copied[]): boolean =>
  isFree(item) && !isToBeWorn(item, among);

const qualityOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.quality] ?? 0;

/** So rare that the player is asked before it goes. */
export const isSplendid = (itemId: number): boolean => qualityOf(itemId) >= SPLENDID;

/** What he wears in its place is at least as good. */
function isMatched(item: Recyclable): boolean {
  const place = checkSubType(slotOf(item.itemId));
  return !!worn(place) && piecePower(item as GridData) <= checkNbvalue(place);
}

/** Enough of the same piece, or of better ones that he can wear at once, lie beside it. */
function hasItsLike(item: Recyclable, among: readonly Recyclable[]): boolean {
  const likes = among.filter(
    (other) =>
      keyOf(other.lid) !== keyOf(item.lid) &&
      slotOf(other.itemId) === slotOf(item.itemId) &&
      (other.itemId === item.itemId || isWearable(other.itemId)) &&
      qualityOf(other.itemId) >= qualityOf(item.itemId) &&
      piecePower(other as GridData) >= piecePower(item as GridData),
  );
  return slotOf(item.itemId) > 0 && likes.length >= placesFor(item.itemId);
}

/**
 * A splendid thing that he has no match for never goes while he isn't looking. From some level on all that monsters leave is
 * splendid: he soon wears or holds the like of it, and the rest would fill his bag.
 */
export function isTreasure(item: Recyclable, among: readonly Recyclable[]): boolean {
  if (!isSplendid(item.itemId) || hasItsLike(item, among)) return false;
  const place = checkSubType(slotOf(item.itemId));
  return !isMatched(item) || qualityOf(worn(place)!.itemId) < qualityOf(item.itemId);
}

const firstPrice = (itemId: number): number => gd.paimai.getItemPaimaiparam(itemId)?.[2] ?? 0;

/** Splendid things that he can sell at the auction. */
export const isDear = ({ itemId, business }: Recyclable): boolean =>
  isSplendid(itemId) && business === 1 && gd.paimai.checkCanToPai(itemId);

export const cheapestFirst = <T extends Recyclable>(items: readonly T[]): T[] =>
  items.toSorted((a, b) => firstPrice(a.itemId) - firstPrice(b.itemId));

/**
 * What may go while the player isn't looking, of ticked items among all that lie there. Of each kind as many stay as a recipe
 * takes, the best ones, as long as something else makes room: loot that finds none is lost.
 */
export function goingByThemselves<T extends Recyclable>(
  ticked: readonly T[],
  all: readonly Recyclable[],
): T[] {
  const may = ticked.filter((item) => mayRecycle(item, all)).toSorted(plainestFirst);
  const left = new Map<number, number>();
  for (const { itemId } of all) left.set(itemId, (left.get(itemId) ?? 0) + 1);
  const spare = may.filter(({ itemId }) => {
    const count = left.get(itemId) ?? 0;
    if (count <= neededOf(itemId)) return false;
    left.set(itemId, count - 1);
    return true;
  });
  if (spare.length > 0) return spare;
  return may.length > 0 ? may : ticked.filter((item) => isFree(item) && isOutdone(item, all));
}

/** How many the hero keeps of what others take: boxes, gear that he will wear or has worked on, and what recipes ask for. */
export function keptOf(itemId: number): number {
  const row = cm.item[itemId];
  if (BOXES.includes(row?.[ItemColumn.useKind] ?? 0)) return Infinity;
  if (!row?.[ItemColumn.slot]) return 0;
  const pieces = gd.bag.equipList.filter((piece) => piece.itemId === itemId);
  const toWear = pieces.some(isWanted) ? placesFor(itemId) : 0;
  return Math.max(toWear, pieces.filter(isRaised).length, neededOf(itemId));
}

/** Whether it is a plain piece, worth no more than what the hero wears in its place. */
export function isOutgrown(item: Recyclable): boolean {
  return qualityOf(item.itemId) < PRECIOUS && !isSpecial(item) && isMatched(item);
}

/** What he would miss of the pieces that he has put in himself; those of the rule are none of these. */
export const missedOf = <T extends Copied>(pick: HandPick<T>): T[] =>
  pick
    .picked()
    .filter((item) => pick.isAdded(item))
    .filter((item) => isWorkedOn(item) || isSplendid(item.itemId) || isWanted(item));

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
    super(items, (item) => gd.recycling.isTicked(item.itemId) && mayRecycle(item, items()));
  }

  private get key(): string {
    return `kept.${this.store}.${gd.player.uid}`;
  }

  private recall(): void {
    if (!this.isRecalled) for (const kept of fields(storage.get(this.key), ',')) this.byHand.set(kept, false);
    this.isRecalled = true;
  }

  override has(item: Recyclable): boolean {
    this.recall();
    return super.has(item);
  }

  /** The player has taken it out. */
  isKept(item: Recyclable): boolean {
    this.recall();
    return this.byHand.get(keyOf(item.lid)) === false;
  }

  override end(): void {
    super.end();
    const kept = this.items().filter(({ lid }) => this.byHand.has(keyOf(lid)));
    storage.set(this.key, kept.map(({ lid }) => keyOf(lid)).join());
  }

  /** False: it can't be recycled at all. */
  override toggle(item: Recyclable): boolean {
    return gd.recycling.canRecycle(item.itemId) && !gd.insure.isInsured(item.lid) && super.toggle(item);
  }

  /** The unique ids of all that goes, by their text. */
  lids(): Record<string, Long> {
    return Object.fromEntries(this.picked().map(({ lid }) => [lid.toString(), lid]));
  }
}
