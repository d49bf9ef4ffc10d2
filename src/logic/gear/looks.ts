import { ItemColumn } from '#config/rows/item';
import { cm } from '#registry';
import { type Joined, lists, numbers } from '../text/joined';

const BODIES = [9001, 9002];
const HAIR = [5101, 5102];

/** The number for a sex, of a text that has one for both or one for each: "man#woman". */
export function getModleBySex(sex: number, models: Joined): number {
  const bySex = numbers(models);
  return bySex[sex - 1] ?? bySex[0] ?? 0;
}

/** The model of a worn look or item; kind 3 is headgear, which hides the hair, kind 0 clothes, which nobody goes without. */
export function getEquipId(sex: number, itemId: number, kind = 0, titleId = 0): number {
  const title = titleId > 0 ? cm.title[titleId] : undefined;
  if (title) return getModleBySex(sex, title.model);
  if (itemId) return getModleBySex(sex, cm.item[itemId]?.[ItemColumn.model]);
  if (kind === 3) return HAIR[sex - 1] ?? 0;
  return kind === 0 ? (BODIES[sex - 1] ?? 0) : 0;
}

/** The hair of who wears nothing on his head. */
export const bareHead = (sex: number): number => getEquipId(sex, 0, 3);

export function getEquipEffectId(sex: number, itemId: number, titleId: number): number {
  const effects = titleId > 0 ? cm.title[titleId]?.effectmodel : cm.item[itemId]?.[ItemColumn.effectModel];
  return getModleBySex(sex, effects);
}

/** Whether the figure keeps its head, weapon and shield under a look. */
export const showHead = (titleId: number): boolean => (cm.title[titleId]?.roles ?? 1) === 1;
export const showWeapon = (titleId: number): boolean => cm.title[titleId]?.showWeapon !== 1;
export const showDun = (titleId: number): boolean => cm.title[titleId]?.showDun !== 1;
/** The same for clothes items. */
export const showHead2 = (itemId: number): boolean => !lists(cm.global[42855]?.value, itemId);
