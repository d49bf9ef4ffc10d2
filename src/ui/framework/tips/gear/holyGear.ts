import { RelicTrack } from '#config/rows/shengqi';
import { slotFamilies } from '#logic/gear/slots';
import { gd } from '#registry';
import { HolyGear, type ShownPiece } from './ShownPiece';

const { LEVELS, STARS } = RelicTrack;

/** What holy gear has reached, the hero's or that of the player he looks at; none before it is activated. */
export function relicsOf({ slot, record }: ShownPiece) {
  const relics = record.from === HolyGear.own ? gd.shengqi : gd.shengqiOther;
  const isHoly =
    slotFamilies.isShengQi(slot) && (record.from === HolyGear.own || record.from === HolyGear.viewed);
  return isHoly && relics.checkIsActivate(STARS, slot) ? relics : undefined;
}

/** The rank of its stars, from 0; none for other pieces and for the preview of a drop. */
export function holyGearRank(piece: ShownPiece): number | undefined {
  const relics = piece.isDrop ? undefined : relicsOf(piece);
  return relics && (relics.rowOf(STARS, piece.slot)?.rank ?? 0);
}

/** What its strengthening has reached; none before the first level. */
export function holyGearStep(piece: ShownPiece) {
  const relics = piece.isDrop ? undefined : relicsOf(piece);
  return relics?.isShengJiByGroupId(LEVELS, piece.slot) ? relics.rowOf(LEVELS, piece.slot) : undefined;
}
