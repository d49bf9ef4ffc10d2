/*
 * Keeps two records by place, the worn pieces and the strengthening rows, and answers hints and
 * counts from them. Server replies fill both: a list of slots passes one by one through the update
 * for a single slot, while strengthening rows come in a reply of their own. Hints and counts walk
 * the places of FIRST_ROWS, so a piece at another place would be stored but not counted.
 */
import { EquipGridData } from '#logic/items/EquipGridData';
import { GridFactory } from '#logic/items/GridFactory';
import { PieceData, pieceValue } from '#logic/items/traits';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import type { ChongWuEquipModel } from '#net/models/ChongWuEquipModel';
import { cm } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

type Slot = NonNullable<Reply<typeof ChongWuEquipModel, 8>[number]>;

/** The places of pet equipment, with the first row of their strengthening. */
const FIRST_ROWS: Readonly<Record<number, number>> = {
  190: 10001,
  191: 20001,
  192: 30001,
  193: 40001,
  194: 50001,
  195: 60001,
};

/** Pet equipment: the pieces worn and how far their places are strengthened. */
export class ChongWuEquipData extends DataBase {
  equipInfo: Record<number, EquipGridData> = {};
  /** The strengthening row by place. */
  equipStreng: Record<number, number> = {};

  updatePetStrengInfo({ pos }: Reply<typeof ChongWuEquipModel, 2>): void {
    // Places that the reply does not name keep the row they had.
    for (const place of present(pos)) this.equipStreng[place.pos] = place.cfgId;
  }

  initPetEquipInfo(slots: Reply<typeof ChongWuEquipModel, 8>): void {
    for (const slot of present(slots)) this.updatePetEquipInfo(slot);
  }

  updatePetEquipInfo({ pos, equipItem }: Slot): void {
    // A missing item and one with configId 0 both empty the place.
    if (!equipItem?.configId) {
      delete this.equipInfo[pos];
      return;
    }
    const piece = GridFactory.createEquipGridVo(equipItem.configId, equipItem.uniqueId, 1);
    const clientIndex = EquipGridData.getClientIndexByServerIndex(pos);
    this.equipInfo[pos] = Object.assign(piece, { index: pos, clientIndex, otherData: equipItem.data });
  }

  getConfigIdByPos(place: number): number {
    // Until the server has named a row, place 191 stands at 20001; a place outside the table gives
    // 0.
    return this.equipStreng[place] ?? FIRST_ROWS[place] ?? 0;
  }

  /** How many worn pieces have a skill. */
  getCountBySkillId(skillId: number): number {
    return places().filter((place) => skillOf(this.equipInfo[place]) === skillId).length;
  }

  getStrengthenHintByPos(place: number): boolean {
    const rows = cm.petEquipStreng[place];
    const id = this.getConfigIdByPos(place);
    const row = rows?.[id];
    // nextId is only tested for being set; the further row itself is looked up at id + 1.
    return !!this.equipInfo[place] && !!row?.nextId && !!rows?.[id + 1] && canStep(row.cost);
  }

  getStrengthenHint(): boolean {
    return places().some((place) => this.getStrengthenHintByPos(place));
  }
}

const places = () => Object.keys(FIRST_ROWS).map(Number);

const skillOf = (piece: EquipGridData | undefined): number => pieceValue(piece?.otherData, PieceData.SKILL);
