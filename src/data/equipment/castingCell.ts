import { EquipGridData } from '#logic/items/EquipGridData';

/** A worn piece as the pages of awakening and divine casting show it: a copy, so that the worn record keeps its own marks. */
export function castingCell(worn: EquipGridData): EquipGridData {
  return Object.assign(new EquipGridData(), worn, { from: 45 });
}
