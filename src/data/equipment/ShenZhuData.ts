import type { EquipGridData } from '#logic/items/EquipGridData';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';

/** Divine casting of five special pieces, from one item to the next. */
export class ShenZhuData extends DataBase {
  readonly typeArr = [319, 320, 321, 322, 323];
  readonly typeNameDic: Readonly<Record<number, string>> = {
    319: '炼妖壶',
    320: '招魂幡',
    321: '七星灯',
    322: '雷灵珠',
    323: '翻天印',
  };

  /** Tells the windows of the feature what was chosen. */
  sendChose(type: number, index: number): void {
    this.sendNotif(675, [type, index]);
  }

  /** The worn piece of a type, if it can be cast. */
  getEquipByType(type: number): EquipGridData | null {
    for (const row of cm.equipDuanzao[type] ?? []) {
      const worn = gd.worn.equipInfo[row.subType];
      if (row.type2 === 2 && row.type3 === 1 && worn?.itemId === row.id) return worn;
    }
    return null;
  }

  checkRedByEquip(type: number, itemId: number): boolean {
    const row = cm.equipDuanzao[type]?.find(({ type2, id }) => type2 === 2 && id === itemId);
    return canStep(row?.selectableCost2);
  }
}
