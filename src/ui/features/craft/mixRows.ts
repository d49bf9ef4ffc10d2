/*
 * Writes item counts as `id#count` joined with `&`, and reads from a recipe row the choices for
 * each place, dropping a place whose text is empty.
 */
import type { RowOf } from '#config/tables';
import { type ItemCount, itemCounts } from '#logic/text/items';

type Row = RowOf<'yihuohecheng'>;

export const write = (items: readonly ItemCount[]): string =>
  items.map(({ itemId, count }) => `${itemId}#${count}`).join('&');

/** What the places of a recipe take. */
export const placesOf = ({ itemCareer, itemCareer2 }: Row): ItemCount[][] =>
  [itemCareer, itemCareer2].filter(Boolean).map((choices) => itemCounts(choices, '|'));
