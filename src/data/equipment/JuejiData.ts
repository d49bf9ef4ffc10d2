import { ItemColumn } from '#config/rows/item';
import type { EquipGridData } from '#logic/items/EquipGridData';
import { checkCondition } from '#logic/conditions/check';
import { inOrder } from '#logic/rows';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';

/** Ultimate-skill gear: which of its slots were worn when the page last looked. */
export class JuejiData extends DataBase {
  equipList: Record<number, EquipGridData> = {};

  updateHaveData(): void {
    this.equipList = {};
    for (const slot of gd.worn.juejiEquipIndex_30) {
      const piece = gd.worn.equipInfo[slot];
      if (piece) this.equipList[slot] = piece;
    }
  }

  checkIsZhuangBeiByPos(slot: number): boolean {
    return this.equipList[slot] !== undefined;
  }

  getEquipConfigByPos(slot: number): EquipGridData | undefined {
    return this.equipList[slot];
  }

  checkIsHaveByItemId(itemId: number): boolean {
    return gd.bag.getCount(itemId) > 0;
  }

  getConfigByItemId(itemId: number) {
    return pieces().findLast((row) => row.itemId === itemId) ?? {};
  }

  /** Some piece of an open group lies in the bag while its slot is not worn now, whatever the page last saw. */
  checkRedPoint(): boolean {
    return openPieces().some(({ itemId }) => {
      const slot = cm.item[itemId]?.[ItemColumn.slot];
      return slot !== undefined && !gd.worn.equipInfo[slot] && this.checkIsHaveByItemId(itemId);
    });
  }
}

/** A group opens with its first piece. */
const openPieces = () =>
  inOrder(cm.jueji)
    .map((group) => inOrder(group))
    .flatMap((rows) => (checkCondition(rows[0]?.showCondition) ? rows : []));
const pieces = () => inOrder(cm.jueji).flatMap((group) => inOrder(group));
