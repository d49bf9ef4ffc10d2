import { ItemColumn } from '#config/rows/item';
import { quickGetItem } from '#logic/items/quickGet';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';

const TEACHES = 3;

/** The book that teaches a skill; 0 where none does. */
export function bookOf(skillId: number): number {
  const teaches = (row: (typeof cm.item)[number]): boolean =>
    row?.[ItemColumn.useKind] === TEACHES && Number(row[ItemColumn.useParam]) === skillId;
  return inOrder(cm.item).find(teaches)?.[ItemColumn.id] ?? 0;
}

/** By the book in his bag; without one the ways to get it open. Whether there was one. */
export function learn(skillId: number): boolean {
  const book = bookOf(skillId);
  const held = Object.values(gd.bag.bagDic).find((item) => item?.itemId === book);
  if (held) gd.using.useItem(held);
  else quickGetItem(book);
  return !!held;
}
