import type { RowOf } from '#config/tables';
import type { BagItem } from '#data/bag/BagData';
import { ItemColumn } from '#config/rows/item';
import { rateOf } from '#logic/items/traits';
import { slotOf } from '#logic/items';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';
import { craftKind, type Piece, piecesAt, Source } from '#ui/units/gear/pieces';

/** What crafting takes magic weapons and beast souls for. */
export const MAGIC = 7;
const PLACES = 10;

type SlotRow = RowOf<'fabaokong'>[number];

/** A place for magic weapons in a worn piece. */
export interface MagicSlot {
  row: SlotRow;
  open: boolean;
  /** What the server knows to be in it; 0: nothing. */
  itemId: number;
}

/** The common pieces that the hero wears. */
export const commonPieces = (): Piece[] =>
  piecesAt(Source.WORN).filter(({ index }) => index >= 1 && index <= PLACES);

/** Beast souls don't live in special pieces. */
export const takesSouls = ({ itemId }: Piece): boolean => !cm.item[itemId]?.[ItemColumn.special];

/** The places of a position. Both rings and both bracelets have their own. */
export const slotsAt = (position: number): MagicSlot[] =>
  inOrder(cm.fabaokong[position]).map((row) => {
    const slot = gd.magicweapon.kongData?.[row.id];
    return { row, open: !!slot, itemId: slot?.itemConfigId ?? 0 };
  });

export const kindOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.subKind] ?? 0;

/** What of the bag fits into a piece that has these kinds already, the best first. */
export const fitting = ({ itemId }: Piece, kinds: ReadonlySet<number>, souls = false): BagItem[] =>
  gd.bag.equipList
    .filter(
      (item) =>
        craftKind(item.itemId) === MAGIC &&
        gd.magicweapon.isSort(item.itemId, souls) &&
        slotOf(item.itemId) === slotOf(itemId) &&
        !kinds.has(kindOf(item.itemId)),
    )
    .toSorted((a, b) => rateOf(b) - rateOf(a));
