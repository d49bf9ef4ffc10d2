/*
 * Sets gems into pieces of gear in slots 11 to 20, takes them out again, and turns the gems of
 * worn pieces into attributes. Both requests look the piece up through pieceOf, ask for payment
 * and end in finish, which rewrites longHunMix, the list that every reading of gems goes back to.
 * The suit is never stored: it is worked out anew from the worn pieces whenever it is told or
 * counted.
 */
import { ItemColumn } from '#config/rows/item';
import { lastReached } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { LonghunModel } from '#net/models/LonghunModel';
import type { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { isSetIn } from '../../world/insets';
import { type BagItem, itemRow } from '../../world/items';
import { changed, findPiece, type Piece } from '../gear/pieces';

/** Dragon gear takes a gem of each of three types. */
const FIRST_SLOT = 11;
const LAST_SLOT = 20;
const Result = { FUSED: 0, SPLIT: 1 } as const;

/**
 * An id without a row falls back to slot 0, outside the range, and so is no dragon gear.
 */
const isDragonGear = (itemId: number): boolean => {
  const slot = itemRow(itemId)?.[ItemColumn.slot] ?? 0;
  return slot >= FIRST_SLOT && slot <= LAST_SLOT;
};
const gemRow = (itemId: number) =>
  Object.values(content.tables.longhunronghe)
    .flat()
    .find((row) => row.itemId === itemId);
/** All gems cost what the first of the first type does. */
const priceOf = (which: 'costR' | 'costC', gems: number): string => {
  const price = itemCount(content.tables.longhunronghe[1]?.[0]?.[which]);
  return price ? `${price.itemId}#${price.count * gems}` : '';
};
/**
 * Drops empty places and values of 0, so an index here needn't match one in longHunMix.
 */
const gemsOf = ({ longHunMix }: BagItem): number[] => longHunMix.flatMap((gem) => gem?.value || []);
isSetIn({
  in: gemsOf,
  set(item, gems) {
    item.longHunMix = gems.map((gem) => ({ key: gemRow(gem)?.type ?? 0, value: gem }));
  },
  fits: isDragonGear,
});

const wornPieces = (hero: Hero): BagItem[] =>
  [...hero.worn.values()].filter(({ itemId }) => isDragonGear(itemId));

function suitOf(hero: Hero) {
  // Worn pieces add up: gems of levels 2, 3 and 3 make a total of 8.
  const levels = wornPieces(hero).flatMap((piece) => gemsOf(piece).map((gem) => gemRow(gem)?.level ?? 0));
  const total = levels.reduce((sum, level) => sum + level, 0);
  return lastReached(content.tables.longhunsuit, ({ allLevel }) => allLevel <= total);
}
const tellSuit = (hero: Hero): void => hero.send(LonghunModel, 5, suitOf(hero)?.id ?? 0);
on(LonghunModel, 3, tellSuit);
when('dressed', tellSuit);

boon((hero) => [
  ...wornPieces(hero).flatMap((piece) => gemsOf(piece).map((gem) => itemRow(gem)?.[ItemColumn.attributes])),
  suitOf(hero)?.attribute,
]);

function pieceOf(hero: Hero, pieceId: Long): Piece | undefined {
  const piece = findPiece(hero, pieceId);
  return piece && isDragonGear(piece.item.itemId) ? piece : undefined;
}

function finish(hero: Hero, piece: Piece, resType: number, gems: number[]): void {
  const { item, slot } = piece;
  item.longHunMix = gems.map((gem) => ({ key: gemRow(gem)?.type ?? 0, value: gem }));
  changed(hero, piece);
  // Without a slot the type is 1 and the index 0; the test is for undefined because slot 0 would
  // be falsy, too.
  const type = Number(slot === undefined);
  hero.send(LonghunModel, 4, { resType, index: slot ?? 0, type, lid: item.lid, longhunGemIdList: gems });
  tellSuit(hero);
}

on(LonghunModel, 1, (hero, { pieceId, gemItemIds }) => {
  const piece = pieceOf(hero, pieceId);
  if (!piece || gemItemIds.length === 0) return;
  // Old and new gems are checked together: a piece with a gem of type 1 refuses another of type 1,
  // as two types then make a set of one.
  const gems = [...gemsOf(piece.item), ...gemItemIds];
  const types = gems.map((gem) => gemRow(gem)?.type);
  if (types.includes(undefined) || new Set(types).size < types.length) return hero.warn('这些宝石融不到一起');
  const stones = gemItemIds.map((gem) => `${gem}#1`);
  // The fee counts just the new gems, and the gems themselves are part of the same payment.
  if (!hero.pays([priceOf('costR', gemItemIds.length), ...stones].filter(Boolean).join('&'))) return;
  finish(hero, piece, Result.FUSED, gems);
});

on(LonghunModel, 2, (hero, { pieceId }) => {
  const piece = pieceOf(hero, pieceId);
  const gems = piece ? gemsOf(piece.item) : [];
  // Payment comes last, so a request that fails the other checks costs nothing.
  if (!piece || gems.length === 0 || !hero.pays(priceOf('costC', gems.length))) return;
  for (const gem of gems) hero.getBack(gem, 1);
  finish(hero, piece, Result.SPLIT, []);
});
