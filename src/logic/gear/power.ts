import { ItemColumn } from '#config/rows/item';
import { cm } from '#registry';
import type { GridData, ItemRow, RolledAttributes } from '../items/GridData';
import { worn } from '../items';
import { SECOND_SLOTS } from './slots';
import { numbers } from '../text/joined';

/** Pieces whose top-grade attributes are already in the power of their row. */
const COUNTED = ['龙城神器', '龙城神甲'];

/** The power of an item row with its buffs; a row that is not in the table has its own power alone. */
function rowPower(row: ItemRow): number {
  const power = row[ItemColumn.power] || 0;
  if (!cm.item[row[ItemColumn.id]]) return power;
  return numbers(row[ItemColumn.buffs]).reduce((sum, id) => sum + (cm.buff[id]?.nbvalue ?? 0), power);
}

type Rolled = Pick<RolledAttributes, 'power'> | null | undefined;

/** What a piece adds to the character's power: its row, what it rolled, and the gem set into it. */
export function getAllPower(
  row: ItemRow | null | undefined,
  best?: Rolled,
  topGrade?: Rolled,
  piece?: Pick<GridData, 'hunDunGemId'> | null,
): number {
  if (!row) return 0;
  const gem = cm.item[piece?.hunDunGemId ?? 0];
  return (
    rowPower(row) +
    (best?.power ?? 0) +
    (COUNTED.includes(row[ItemColumn.name2]) ? 0 : (topGrade?.power ?? 0)) +
    (gem ? rowPower(gem) : 0)
  );
}

export function piecePower(piece: GridData | null | undefined): number {
  if (!piece) return 0;
  return getAllPower(cm.item[piece.itemId] ?? piece.config, piece.bestAttBean, piece.jiPinBean, piece);
}

/** The power of what is worn at a slot; 0 for an empty one. */
export function checkNbvalue(slot: number): number {
  return piecePower(worn(slot));
}

/** The slot in which items of a slot number are worn: of two rings or bracelets the one that is missed least. */
export function checkSubType(slot: number): number {
  const second = SECOND_SLOTS[slot];
  if (!second || !worn(slot)) return slot;
  return !worn(second) || checkNbvalue(second) < checkNbvalue(slot) ? second : slot;
}
