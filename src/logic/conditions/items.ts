/*
 * Compares what the player holds and wears with the items, grades or sums that a condition asks
 * for. Tests either read the numbered fields directly or have `listed` split the text into items
 * with counts, each of which must then pass. The grade comparisons go by slot: an item's slot
 * leads to its rivals in the bag and to the piece worn there.
 */
import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import { gradeOf, gradesOf, slotOf, slots, worn, wornGrade } from '../items';
import { type ItemCount, itemCounts } from '../text/items';
import { toNumber } from '../text/joined';
import { type ConditionTests, type Param, between } from './Param';

/**
 * "100#5|200#1" asks for five of item 100 and one of item 200.
 */
const listed = ({ text }: Param): ItemCount[] => itemCounts(text, '|');
const inAllPlaces = (itemId: number): number => gd.bag.getCount(itemId, true, true, true, true);
/**
 * An empty slot ranks below every finite grade, so it fails even when `p2` is 0.
 */
const wornAtLeast = ({ p1, p2 }: Param): boolean => (wornGrade(p1) ?? Number.NEGATIVE_INFINITY) >= p2;

/** Held in number, or made needless by something as good in the bag or on the body. */
function heldOrBettered({ itemId, count }: ItemCount): boolean {
  if (!cm.item[itemId]) {
    console.error(`itemId + ${itemId}`);
    return false;
  }
  const slot = slotOf(itemId);
  const grade = gradeOf(itemId);
  // The count matters only for the item itself; a single rival of equal or higher grade is enough,
  // however many are asked for.
  return (
    gd.bag.getCount(itemId) >= count ||
    gradesOf(gd.bag.getSubtype(slot)).some((held) => held >= grade) ||
    worn(slot)?.itemId === itemId ||
    (wornGrade(slot) ?? Number.NEGATIVE_INFINITY) >= grade
  );
}

/** Better than the worst piece held or worn for its slot. */
function improves({ itemId }: ItemCount): boolean {
  const slot = slotOf(itemId);
  const grades = gradesOf(gd.bag.getSubtype(slot));
  const wornNow = wornGrade(slot);
  // An undefined grade must stay out: `Math.min` would give NaN and the comparison would fail.
  if (wornNow !== undefined) grades.push(wornNow);
  // With grades 9 and 10 present, a 10 improves on the 9, but another 9 does not. With nothing to
  // compare, the item counts as better.
  return grades.length === 0 || gradeOf(itemId) > Math.min(...grades);
}

/**
 * An empty slot passes item id 0 to `of`, which has to cope with an id that has no row.
 */
const sumOverSlots = (first: number, last: number, of: (itemId: number) => number): number =>
  slots(first, last).reduce((sum, slot) => sum + of(worn(slot)?.itemId ?? 0), 0);

/** Tests of what is held and worn. */
export const itemTests: ConditionTests = {
  // The higher item id, not the grade, chooses between the first bag piece and the worn one. A
  // rebirth of 2 then admits a `p2` of 3, 4 or 5.
  11: ({ p1, p2 }) => {
    const held = gd.bag.getSubtype(p1)[0]?.itemId ?? 0;
    const rebirth = cm.item[Math.max(held, worn(p1)?.itemId ?? 0)]?.[ItemColumn.rebirth] || 0;
    return rebirth < p2 && p2 <= rebirth + 3;
  },
  100: wornAtLeast,
  207: (param) => listed(param).every(({ itemId, count }) => gd.bag.getCount(itemId, true) >= count),
  208: (param) => listed(param).every(heldOrBettered),
  // Wearing this very item is enough, whatever number `p2` asks for.
  210: ({ p1, p2 }) => inAllPlaces(p1) >= p2 || worn(slotOf(p1))?.itemId === p1,
  // One empty slot fails the whole set, and so does a piece of craft kind 4, whatever its grade.
  211: ({ p2 }) =>
    slots(90, 94).every((slot) => {
      const piece = worn(slot);
      return !!piece && gradeOf(piece.itemId) >= p2 && cm.item[piece.itemId]?.[ItemColumn.craftKind] !== 4;
    }),
  213: ({ p3, p4 }) =>
    between(
      p3,
      sumOverSlots(159, 170, (id) => toNumber(cm.item[id]?.[ItemColumn.useParam])),
      p4,
    ),
  214: (param) => listed(param).every(improves),
  230: ({ n }) => gd.worn.checkLingGenMinLv(n),
  247: ({ n }) => sumOverSlots(330, 341, gradeOf) >= n,
  249: ({ n }) => gd.worn.getTejieTotalLv() >= n,
  268: wornAtLeast,
  // `p1` counts the lists from 1, and a 0 in either field is read as 1: "2#0" wants one worn place
  // from the second list.
  291: ({ text, p1, p2 }) => {
    if (!text) return false;
    const { houTianLingBaoEquipIndex_6, xianTianLingBaoEquipIndex_6, hunDunLingBaoEquipIndex_6 } = gd.worn;
    const kinds = [houTianLingBaoEquipIndex_6, xianTianLingBaoEquipIndex_6, hunDunLingBaoEquipIndex_6];
    const list = kinds[(p1 || 1) - 1] ?? [];
    return list.length > 0 && list.filter(worn).length >= (p2 || 1);
  },
  301: wornAtLeast,
  330: ({ p1 }) => gd.bag.getCount(p1) > 0,
  335: (param) => listed(param).every(({ itemId }) => inAllPlaces(itemId) === 0),
};
