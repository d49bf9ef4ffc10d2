/** Worn pieces that belong together give more: suits of gear, the runes, and the pairs of the exclusive pieces. */
import { ItemColumn } from '#config/rows/item';
import { lists, numbers } from '#logic/text/joined';
import { content } from '../../content';
import { boon } from '../../world/boons';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { promised } from '../../world/promised';

const wornIn = ({ worn }: Hero, slots: string): number[] =>
  numbers(slots).flatMap((slot) => worn.get(slot)?.itemId ?? []);

/** A piece may belong to the suits of all careers: of those with the same slots the one with most pieces counts. */
boon((hero) => {
  const best = new Map<string, { count: number; attribute: string }>();
  for (const { id, subType, num, attribute } of Object.values(content.tables.equipsuit)) {
    const pieces = wornIn(hero, subType).filter((itemId) => lists(itemRow(itemId)?.[ItemColumn.suits], id));
    const key = `${subType}|${num}`;
    if (num > 0 && pieces.length >= num && pieces.length > (best.get(key)?.count ?? 0))
      best.set(key, { count: pieces.length, attribute });
  }
  return [...best.values()].map(({ attribute }) => attribute);
});

const paramOf = (itemId: number): number => Number(itemRow(itemId)?.[ItemColumn.useParam] ?? 0);

/** The highest suit of runes whose level enough of them have. */
boon((hero) => {
  const suit = Object.values(content.tables.runeSuit).findLast(({ equipid, rank, param }) => {
    const slots = numbers(equipid).map((itemId) => itemRow(itemId)?.[ItemColumn.slot]);
    const runes = wornIn(hero, slots.join('#'));
    return runes.filter((itemId) => (itemRow(itemId)?.[ItemColumn.grade] ?? 0) >= rank).length >= param;
  });
  return [promised(suit?.desc, hero.career)];
});

boon((hero) => {
  const suit = Object.values(content.tables.xialvShenYuanSuit).findLast(
    ({ id, subType, param }) =>
      wornIn(hero, subType).filter((itemId) => paramOf(itemId) >= id).length >= param,
  );
  return [promised(suit?.desc, hero.career)];
});
