import { ItemColumn } from '#config/rows/item';
import { cm, gd } from '#registry';
import { careerPart } from '../text/career';
import { entries, type Joined, lists, numbers } from '../text/joined';

export type WornPieces = Readonly<Record<number, { itemId: number } | null | undefined>>;

export interface SuitInfo {
  showId: number;
  curNum: number;
  needNum: number;
  equipedPosMap: Record<number, boolean>;
}

/** How much of a suit is worn: its pieces name it in their row. */
function countPieces(suitId: number, pieces: WornPieces): SuitInfo {
  const suit = cm.equipsuit[suitId];
  const equipedPosMap: Record<number, boolean> = {};
  for (const slot of numbers(suit?.subType)) {
    const suits = cm.item[pieces[slot]?.itemId ?? 0]?.[ItemColumn.suits];
    if (lists(suits, suitId)) equipedPosMap[slot] = true;
  }
  return {
    showId: suitId,
    curNum: Object.keys(equipedPosMap).length,
    needNum: suit?.num ?? 0,
    equipedPosMap,
  };
}

/** Suits of equipment and of looks. */
export const SuitUtil = {
  /** The suit, or while pieces are missing the lower one that they count for too. */
  getEqupSuitInfo(suitId: number, pieces: WornPieces): SuitInfo {
    let info = countPieces(suitId, pieces);
    const seen = new Set([suitId]);
    for (
      let lower = cm.equipsuit[suitId]?.superClass;
      lower && info.curNum < info.needNum && !seen.has(lower);
    ) {
      seen.add(lower);
      info = countPieces(lower, pieces);
      lower = cm.equipsuit[lower]?.superClass;
    }
    return info;
  },

  /**
   * Of several suits ("#"-joined) the one that has the slot, else the first. A piece for everybody names one suit for each
   * career: the one counts of which most is worn, else that of the player.
   */
  getEqupSuitInfoByArr(suitIds: Joined, pieces: WornPieces, slot: number): SuitInfo | null {
    const ids = entries(suitIds, '#').map(Number);
    const withSlot = ids.filter((suitId) => lists(cm.equipsuit[suitId]?.subType, slot));
    const usual = Number(careerPart(withSlot.join('&'), '&', 'strict')) || ids[0];
    if (!usual) return null;
    const infos = [usual, ...withSlot].map((suitId) => SuitUtil.getEqupSuitInfo(suitId, pieces));
    return infos.reduce((best, info) => (info.curNum > best.curNum ? info : best));
  },

  /** How many looks of a suit the player owns. The parts name their suit in their rows. */
  isTitleSuitInfo(suitId: number): number {
    const parts = Object.values(cm.fashionSuit).flatMap((looks) => Object.entries(looks));
    return parts.filter(
      ([titleId, levels]) =>
        gd.fame.titleDic[titleId] && Object.values(levels).some((row) => row.suitId === suitId),
    ).length;
  },
};
