import { RelicTrack } from '#config/rows/shengqi';
import { Logic } from '#logic/Logic';
import { gd } from '#registry';
import { HolyGear, type ShownPiece } from './ShownPiece';

/** Whether it is the hero's own holy gear, and activated: then it grows by stars and levels. */
export const isOwnHolyGear = ({ slot, record }: ShownPiece): boolean =>
  Logic.isShengQi(slot) && record.from === HolyGear.own && gd.shengqi.checkIsActivate(RelicTrack.STARS, slot);

/** The rank of its stars, from 0; none for other pieces and for the preview of a drop. */
export function ownHolyGearRank(piece: ShownPiece): number | undefined {
  if (!isOwnHolyGear(piece) || piece.isDrop) return undefined;
  return gd.shengqi.rowOf(RelicTrack.STARS, piece.slot)?.rank ?? 0;
}

/** The level of its strengthening; 0 before the first. */
export function holyGearLevel(piece: ShownPiece): number {
  const { LEVELS: levels } = RelicTrack;
  const begun = isOwnHolyGear(piece) && !piece.isDrop && gd.shengqi.isShengJiByGroupId(levels, piece.slot);
  return begun ? (gd.shengqi.rowOf(levels, piece.slot)?.level ?? 0) : 0;
}
