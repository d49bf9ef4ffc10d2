import type { BagItem } from '#data/bag/BagData';
import { gd } from '#registry';
import { SECOND_SLOTS } from '../gear/slots';
import { slotOf, worn } from '../items';
import type { EquipGridData } from './EquipGridData';
import { plainestFirst } from './traits';

/** What may be used up of the things that the hero holds: insured pieces stay, and the plainest go first. */

type Held = BagItem | EquipGridData;

function copiesOf(itemId: number, withWorn: boolean): Held[] {
  const slot = slotOf(itemId);
  const onBody = withWorn ? [slot, SECOND_SLOTS[slot] ?? 0].flatMap((place) => worn(place) ?? []) : [];
  return [...gd.bag.equipList, ...onBody].filter((piece) => piece.itemId === itemId);
}

/** The gear of a kind in the order in which it goes: also what he wears, if that may be taken. */
export const usablePieces = (itemId: number, withWorn = false): Held[] =>
  copiesOf(itemId, withWorn)
    .filter(({ lid }) => !gd.insure.isInsured(lid))
    .toSorted(plainestFirst);

export const insuredCount = (itemId: number, withWorn = false): number =>
  copiesOf(itemId, withWorn).filter(({ lid }) => gd.insure.isInsured(lid)).length;

/** How many of an item may be used up. */
export const usableCount = (itemId: number, withWorn = false): number =>
  gd.bag.getCount(itemId, true, true, true, withWorn) - insuredCount(itemId, withWorn);
