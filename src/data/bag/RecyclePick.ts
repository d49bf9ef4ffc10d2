import { ItemColumn } from '#config/rows/item';
import { isItemShowArrow, type ItemLike } from '#logic/equipment';
import { checkNbvalue, checkSubType } from '#logic/power';
import type { Long } from '#platform/Long';
import { cm, gd } from '#registry';

/** An item of a bag or warehouse. */
export type Recyclable = ItemLike & { lid: Long };

/** Own gear that is worth more than the worn piece of its slot. */
function isNeeded({ itemId }: Recyclable): boolean {
  const row = cm.item[itemId];
  if (!row?.[ItemColumn.slot] || row[ItemColumn.career] !== gd.player.career) return false;
  return row[ItemColumn.power] > checkNbvalue(checkSubType(row[ItemColumn.slot]));
}

/** Whether an item may go: none of the player's filters keeps it, and it is no better than what he wears. */
export function mayRecycle(item: Recyclable): boolean {
  const { jiPinRecycleBoo, benZhiYeRecycleBoo, fuHunRecycleBoo } = gd.bag;
  const isExcellent = !!item.jiPinBean?.attributeType.length;
  const isOwn = cm.item[item.itemId]?.[ItemColumn.career] === gd.player.career;
  const hasGem = !!(item.gemId || item.tiTanGemId || item.hunDunGemId);
  const isKept =
    (isExcellent && !jiPinRecycleBoo) || (isOwn && !benZhiYeRecycleBoo) || (hasGem && !fuHunRecycleBoo);
  return !isKept && !isNeeded(item) && !isItemShowArrow(item);
}

/**
 * What of a bag or warehouse goes when the player recycles: the ticked items that may go, and what he changed by hand.
 * It is worked out anew whenever it is asked, so ticks and filters act at once.
 */
export class RecyclePick {
  /** What the player put in (true) or took out (false), by unique id. */
  private readonly byHand = new Map<string, boolean>();

  constructor(private readonly items: () => readonly Recyclable[]) {}

  has(item: Recyclable): boolean {
    return this.byHand.get(item.lid.toString()) ?? (gd.bag.isTicked(item.itemId) && mayRecycle(item));
  }

  /** Puts an item in by hand, or takes it out. False: it can't be recycled at all. */
  toggle(item: Recyclable): boolean {
    if (!gd.bag.canRecycle(item.itemId)) return false;
    this.byHand.set(item.lid.toString(), !this.has(item));
    return true;
  }

  /** The unique ids of all that goes, by their text. */
  lids(): Record<string, Long> {
    const picked = this.items().filter((item) => this.has(item));
    return Object.fromEntries(picked.map(({ lid }) => [lid.toString(), lid]));
  }

  /** The pick is done with. What the player took out stays out, or he would lose it at the next turn. */
  end(): void {
    for (const [key, isIn] of this.byHand) if (isIn) this.byHand.delete(key);
  }
}
