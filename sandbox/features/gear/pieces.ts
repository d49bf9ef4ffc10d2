import { EquipModel } from '#net/models/EquipModel';
import type { Long } from '#platform/Long';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { type BagItem, worn } from '../../world/items';
import { salvage } from '../../world/insets';

/** A piece of gear: worn in a slot, or in the bag. */
export interface Piece {
  item: BagItem;
  slot?: number;
}

export function findPiece(hero: Hero, lid: Long): Piece | undefined {
  for (const [slot, item] of hero.worn) if (item.lid.equals(lid)) return { item, slot };
  const item = lid.isZero() ? undefined : hero.bag.find(lid);
  return item && { item };
}

/** What was made of a piece shows, and counts while it is worn. */
export function changed(hero: Hero, { item, slot }: Piece): void {
  if (slot === undefined) return hero.bag.touch(item);
  hero.refresh();
  hero.send(EquipModel, 5, {
    equipChange: [{ equipIndex: slot, changeEquip: worn(item, slot) }],
    fightPower: hero.totalPower,
  });
}

/** What is set into a piece. */
export const insetsOf = ({ gemId, tiTanGemId, hunDunGemId }: BagItem): number[] =>
  [gemId, tiTanGemId, hunDunGemId].filter((itemId) => itemId > 0);

/** Empties a slot of gear. */
export function strip(hero: Hero, slot: number): void {
  hero.worn.delete(slot);
  hero.refresh();
  const gone = { equipIndex: slot, changeEquip: undefined };
  hero.send(EquipModel, 5, { equipChange: [gone], fightPower: hero.totalPower });
}

/** A piece is used up. */
export function useUp(hero: Hero, { item, slot }: Piece): void {
  if (slot === undefined) hero.bag.takeFrom(item, 1);
  else strip(hero, slot);
  salvage(hero, item);
}

/** The chat names a piece: whoever taps it sees it, as long as somebody in the world has it. */
on(EquipModel, 16, (hero, { lid }) => {
  for (const other of hero.world.heroes) {
    const piece = findPiece(other, lid);
    if (piece) return hero.send(EquipModel, 15, { itemId: piece.item.itemId });
  }
  hero.warn('它已经不在了');
});
