/*
 * Forges a piece of gear, or a look, one step further along its chain. The request names the row
 * that the hero stands on; that row tells what he must own, where he must be and what he can pay
 * with. Gear changes its item in place, while a look is given anew.
 */
import { Forging } from '#config/rows/equipDuanzao';
import type { RowOf } from '#config/tables';
import { entries } from '#logic/text/joined';
import { CompoundModel } from '#net/models/CompoundModel';
import { MapModel } from '#net/models/MapModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { giveLook, hasLook, showLook } from '../growth/looks';
import { paysStep } from '../../world/paysStep';
import { changed, type Piece } from './pieces';

type Step = RowOf<'equipDuanzao'>[number];

/**
 * The worn piece comes first. A weapon may also lie in the bag and then has no slot.
 */
function pieceOf(hero: Hero, slot: number, { id, type2 }: Step): Piece | undefined {
  const item = hero.worn.get(slot);
  if (item?.itemId === id) return { item, slot };
  const held = type2 === Forging.WEAPON ? hero.bag.find(undefined, id) : undefined;
  return held && { item: held };
}

/** The piece stays the same one, with all that was set into it. */
function reforge(hero: Hero, piece: Piece, itemId: number): void {
  piece.item.itemId = itemId;
  changed(hero, piece);
  hero.place?.tell(hero, MapModel, 16, { lid: hero.lid, ...hero.looks });
}

on(CompoundModel, 19, (hero, { forgeId, costOption }) => {
  const chains = Object.entries(content.tables.equipDuanzao);
  // The chains are keyed by slot, so finding the row also tells where its piece is worn.
  const [slot, chain] = chains.find(([, rows]) => rows.some(({ id }) => id === forgeId)) ?? [];
  const row = chain?.find(({ id }) => id === forgeId);
  if (!row) return;
  const piece = row.type2 === Forging.LOOK ? undefined : pieceOf(hero, Number(slot), row);
  if (!piece && !(row.type2 === Forging.LOOK && hasLook(hero, row.id)))
    return hero.warn('没有可以锻造的东西');
  if ((hero.place?.row.landid ?? 0) < row.landId) return hero.warn(`请前往第${row.landId}大陆升级`);
  const options = entries(row.selectableCost || row.selectableCost2, '|');
  // The choice counts from 1: option 1 is the entry at index 0.
  const cost = options[costOption - 1];
  // A last row has no next step and needs no cost here; paysStep gets to decide about it.
  if (row.nextLv && !cost) return;
  if (!paysStep(hero, row.nextLv, { cost })) return;
  if (piece) return reforge(hero, piece, row.nextLv);
  // Asked before the new look is given, so that only a look he was showing is replaced on him.
  const isShown = [...hero.shown.values()].includes(row.id);
  giveLook(hero, row.nextLv);
  if (isShown) showLook(hero, row.nextLv);
});
