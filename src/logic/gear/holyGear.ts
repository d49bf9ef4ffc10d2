import { gd } from '#registry';
import { gradeOf, slotOf, wornGrade } from '../items';
import { holySlot } from './slots';

const SETS = [1, 2, 3, 4];

/** Whether a piece of holy gear is better than what is worn in its place of a set, 1 to 4. */
export function judge9(itemId: number, set: number): boolean {
  return (wornGrade(holySlot(slotOf(itemId), set)) ?? -1) < gradeOf(itemId);
}

/** The best piece of the bag that is better than what is worn in its place of a set. */
export const betterHolyPiece = (set: number) =>
  gd.bag.shengZhuangEquipList
    .filter(({ itemId }) => judge9(itemId, set))
    .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId))[0];

/** Whether a piece would raise any of the sets. */
export const isBetterHoly = (itemId: number): boolean => SETS.some((set) => judge9(itemId, set));

export const checkShengZhuangRed = (set: number): boolean => !!betterHolyPiece(set);

export const shengZhuangHint = (): boolean => SETS.some(checkShengZhuangRed);
