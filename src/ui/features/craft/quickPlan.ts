import { present } from '#logic/lists';
import { slotOf } from '#logic/items';
import { usableCount } from '#logic/items/usable';
import { skilledCount } from '#logic/items/skilled';
import { type ItemCount, itemCount, itemCounts } from '#logic/text/items';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';
import { isSkilledIn } from './materials';

/** A piece made at once from the pieces below it, and raw materials for the rest. */
export interface QuickPlan {
  /** How many can be made; 0 when something is missing. */
  count: number;
  /** What is used for one, or what is missing. */
  items: readonly ItemCount[];
}

/** What a piece is worth in both of its raw materials. A third entry adds to the second. */
function worthOf(quickSynthesis: string, isSkilled: boolean): [ItemCount, ItemCount] | undefined {
  const [a, b, more] = itemCounts(quickSynthesis);
  if (!a || !b) return undefined;
  const full = b.count + (more?.count ?? 0);
  const count = isSkilled ? skilledCount(b.itemId, full) : full;
  return [a, { itemId: b.itemId, count: Math.ceil(gd.crafting.discounted(b.itemId, count)) }];
}

/** The plan for a recipe; none when it is no part of a chain. */
export function quickPlan(recipeId: number): QuickPlan | undefined {
  const row = cm.quicksynthesis[recipeId];
  const recipe = cm.compound_id[recipeId];
  const isSkilled = !!recipe && isSkilledIn(recipe);
  const worth = row && row.quickGrouping >= 1 ? worthOf(row.quickSynthesis, isSkilled) : undefined;
  if (!row || !worth) return undefined;
  const slot = slotOf(itemCount(row.product)?.itemId ?? 0);
  const worn = slot
    ? present(Object.values(gd.worn.equipInfo)).findLast((one) => slotOf(one.itemId) === slot)
    : undefined;

  const covered = [0, 0];
  const used: ItemCount[] = [];
  const lower = inOrder(cm.quicksynthesis).filter(
    (one) => one.quickGrouping === row.quickGrouping && one.page2 === row.page2 && one.page3 < row.page3,
  );
  // The dearest go in first, as long as they aren't worth more than the piece.
  for (const one of lower.toReversed()) {
    const own = worthOf(one.quickSynthesis, isSkilled);
    const itemId = itemCount(one.product)?.itemId ?? 0;
    if (!own || own[0].count <= 0) continue;
    const held = usableCount(itemId) + Number(worn?.itemId === itemId);
    const count = Math.min(held, Math.floor((worth[0].count - covered[0]!) / own[0].count));
    if (count <= 0) continue;
    used.push({ itemId, count });
    own.forEach((part, i) => (covered[i]! += part.count * count));
  }

  const states = worth.map(({ itemId, count }, i) => {
    const have = gd.bag.getCount(itemId, true) + covered[i]!;
    return { itemId, makes: Math.floor(have / count), rest: count - covered[i]!, lacks: count - have };
  });
  const makes = Math.min(...states.map((state) => state.makes));
  const left = states.map(({ itemId, rest, lacks }) => ({ itemId, count: makes > 0 ? rest : lacks }));
  const items = [...(makes > 0 ? used.toSorted((a, b) => a.itemId - b.itemId) : []), ...left];
  return { count: makes, items: items.filter(({ count }) => count > 0) };
}
