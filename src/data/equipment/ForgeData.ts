import { cloneItem, type ItemLike } from '#logic/gear/equipment';
import { strengtheningOf } from '#logic/gear/slots';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { EquipModel } from '#net/models/EquipModel';
import type { RefineModel } from '#net/models/RefineModel';
import type { ReinforceModel } from '#net/models/ReinforceModel';
import { gd } from '#registry';
import { DataBase } from '../DataBase';

/** Strengthening and refining of the equipment slots. */
export class ForgeData extends DataBase {
  mineStrength?: Reply<typeof ReinforceModel, 2>;
  /** Refining levels by slot. */
  refineDic: Record<number, number> = {};
  /** The strange fire that the fusion page tries out, for tooltips to show; 0 for none. */
  isCompoundId = 0;

  override sendLoginReq(): void {
    EquipModel.ins().send58();
  }

  setReinForceInfo(info: Reply<typeof ReinforceModel, 2>): void {
    this.mineStrength = info;
    this.sendNotif(101);
  }

  setReinForceChange(slot: Reply<typeof ReinforceModel, 4>): void {
    const list = (this.mineStrength ??= { list: [] }).list;
    const held = list.find((entry) => entry?.index === slot.index);
    if (held) held.level = slot.level;
    else list.push(slot);
    this.sendNotif(102, slot);
  }

  setRefineInfo(slots: Reply<typeof RefineModel, 1>): void {
    this.refineDic = Object.fromEntries(present(slots).map(({ index, level }) => [index, level]));
    this.sendNotif(103);
  }

  changeRefine({ index, level }: Reply<typeof RefineModel, 3>): void {
    this.refineDic[index] = level;
    this.sendNotif(103);
  }

  updateinherit(result: Reply<typeof EquipModel, 28>): void {
    this.sendNotif(509, result);
  }

  /** The strengthening of what is worn at a slot. */
  getStengthenLevel(slot: number): number {
    return gd.upgrades.strengthInfo[strengtheningOf(slot)]?.level ?? 0;
  }

  /** A copy of an item for a cell. */
  cloneEquip(item: ItemLike) {
    return cloneItem(item);
  }
}
