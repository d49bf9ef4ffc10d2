import { gd } from '#registry';
import { gradeOf, slotOf, wornGrade } from '../items';
import { holySlot } from './slots';

const SETS = [1, 2, 3, 4];

/** Whether a piece of holy gear is better than what is worn in its place of a set, 1 to 4. */
export function judge9(itemId: number, set: number, grade = gradeOf(itemId)): boolean {
  return (wornGrade(holySlot(slotOf(itemId), set)) ?? -1) < grade;
}

/** The best piece of the bag that is better than what is worn in its place of a set. */
export const betterHolyPiece = (set: number) =>
  gd.bag.shengZhuangEquipList
    .filter(({ itemId }) => judge9(itemId, set))
    .toSorted((a, b) => gradeOf(b.itemId) - gradeOf(a.itemId))[0];

/** How many of the sets a piece would raise, if it had a grade. */
export const setsRaisedBy = (itemId: number, grade = gradeOf(itemId)): number =>
  SETS.filter((set) => judge9(itemId, set, grade)).length;

export const checkShengZhuangRed = (set: number): boolean => !!betterHolyPiece(set);

export const shengZhuangHint = (): boolean => SETS.some(checkShengZhuangRed);
