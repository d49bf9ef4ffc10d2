/*
 * Insures single pieces of gear for a premium and pays a sum back when the insurance is ended. The
 * set of insured ids is the only state; crafting and smelting ask `isInsured` and pass such pieces
 * over.
 */
import { ItemColumn } from '#config/rows/item';
import { itemCount } from '#logic/text/items';
import { InsureequipModel } from '#net/models/InsureequipModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { findPiece } from './pieces';

/** Insured pieces, by unique id. */
export const insured = ofHero(() => new Set<string>());
/**
 * Ids are kept as text because a Set compares objects by identity, and two equal `Long` objects
 * would not match.
 */
export const isInsured = (hero: Hero, lid: Long): boolean => insured(hero).has(lid.toString());

// Also those that lie in the warehouse.
when('entered', (hero) => {
  hero.send(
    InsureequipModel,
    2,
    [...insured(hero)].map((lid) => Long.fromString(lid)),
  );
});

/**
 * A piece that was not found arrives as undefined and is looked up as item 0.
 */
const priceOf = (hero: Hero, itemId = 0) => {
  const row = content.tables.cover[itemId];
  if (!row) hero.warn('这件东西没人敢保');
  return row;
};

/** Insurers take no bound money. */
function paysPremium(hero: Hero, cost: string): boolean {
  const { itemId = 0, count = 0 } = itemCount(cost) ?? {};
  const isPaid = !!hero.bag.spend([itemId], count);
  if (!isPaid) hero.warn(`${itemRow(itemId)?.[ItemColumn.name] ?? ''}不足`);
  return isPaid;
}

on(InsureequipModel, 1, (hero, { lid }) => {
  const row = priceOf(hero, findPiece(hero, lid)?.item.itemId);
  // The premium is taken last, so a piece that is already insured is not charged again.
  if (!row || insured(hero).has(lid.toString()) || !paysPremium(hero, row.cost)) return;
  insured(hero).add(lid.toString());
  hero.send(InsureequipModel, 4, { lid, insured: true });
});

on(InsureequipModel, 3, (hero, { lid }) => {
  const row = priceOf(hero, findPiece(hero, lid)?.item.itemId);
  // `delete` gives false for a piece that is not insured, so `cost2` is paid out once for each
  // insurance.
  if (!row || !insured(hero).delete(lid.toString())) return;
  hero.gainAll(row.cost2);
  hero.send(InsureequipModel, 4, { lid, insured: false });
});
