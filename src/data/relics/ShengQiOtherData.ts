import type { EquipGridData } from '#logic/grid/EquipGridData';
import { GridFactory } from '#logic/GridFactory';
import { present } from '#logic/lists';
import { ARTIFACTS, ShengQiBase, ShengQiType } from './ShengQiBase';

/** The holy artifacts of the player who is looked at. */
export class ShengQiOtherData extends ShengQiBase {
  /** A cell for each artifact, by its group. */
  getShengQiEquipInfo(): Record<number, EquipGridData> {
    const cells: Record<number, EquipGridData> = {};
    for (const { group } of present(this.artifacts)) {
      const row = ARTIFACTS.includes(group) ? this.rowOf(ShengQiType.shengxing, group) : undefined;
      if (row)
        cells[group] = Object.assign(GridFactory.createEquipGridVo(row.items, null, 1), { index: group });
    }
    return cells;
  }
}
