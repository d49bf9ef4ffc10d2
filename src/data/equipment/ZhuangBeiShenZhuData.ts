/*
 * Follows the casting of worn equipment slots, from the server's record of each slot to its config
 * row, level, price and chance. The record names a row by id, while the table is keyed by level,
 * so `rowOf` searches by id and the level read from that row opens the way to the other lookups.
 * Hints consider worn slots with a record, whereas the list for the page also shows worn slots
 * without one, at level 0.
 */
import { checkShowPageBtn } from '#logic/conditions/openLevel';
import type { EquipGridData } from '#logic/items/EquipGridData';
import { present } from '#logic/lists';
import { inOrder } from '#logic/rows';
import type { Reply } from '#net/defineModel';
import { ZhuangbeishenzhuModel } from '#net/models/ZhuangbeishenzhuModel';
import { cm, gd } from '#registry';
import { LevelData } from '../shapes/LevelData';
import { canStep } from '../shapes/steps';
import { castingCell } from './castingCell';

type Slots = Reply<typeof ZhuangbeishenzhuModel, 2>;
type Row = NonNullable<(typeof cm.zhuangbeishenzhu)[number][number]>;

/** A worn piece that divine casting can raise. */
export interface CastingEntry {
  equipInfo: EquipGridData;
  type: number;
  lv: number;
  maxLv: number;
  typeName: string;
  sort: number;
}

/** Divine casting of the equipment slots: a row and a chance of success by slot. */
export class ZhuangBeiShenZhuData extends LevelData<Row> {
  data: Slots = [];

  /** The worn slots that the server has told of. */
  protected keys = () =>
    present(this.data)
      .map(({ stdMode }) => stdMode)
      .filter((slot) => slot <= 10 && gd.worn.equipInfo[slot]);

  override sendLoginReq(): void {
    ZhuangbeishenzhuModel.ins().send1();
  }

  /**
   * The data must be in place before the notification and the dot check, as both can lead back to
   * it.
   */
  updateData(slots: Slots): void {
    this.data = slots;
    this.sendNotif(764);
    gd.gearDots.checkZhuangBeiShenZhuHint();
  }

  rowOf(slot: number): Row | undefined {
    return this.getConfigById(this.slotOf(slot)?.cfgId ?? 0, slot);
  }

  levelOf(slot: number): number {
    return this.rowOf(slot)?.level ?? 0;
  }

  hint(slot: number): boolean {
    return this.checkZhaungBeiShenZhuHint(slot, this.levelOf(slot));
  }

  /**
   * The search stays within one slot, so different slots may use the same id. An id of 0 means no
   * row.
   */
  getConfigById(id: number, slot: number): Row | undefined {
    return id ? inOrder(cm.zhuangbeishenzhu[slot]).find((row) => row.id === id) : undefined;
  }

  getLv(slot: number): number {
    return this.levelOf(slot);
  }

  getMaxLv(slot: number): number {
    // JavaScript lists integer keys in ascending order, so the last key is the highest level. An
    // empty table gives NaN, which becomes 0.
    return Number(Object.keys(cm.zhuangbeishenzhu[slot] ?? {}).at(-1)) || 0;
  }

  getTypeName(slot: number): string {
    return inOrder(cm.zhuangbeishenzhu[slot])[0]?.typeName ?? '';
  }

  getCurrentCfg(slot: number, level: number): Row | undefined {
    return cm.zhuangbeishenzhu[slot]?.[level];
  }

  getNextCfg(slot: number, level: number): Row | undefined {
    // Level 0 has no row whose `next` could be followed, so the first step is the row of level 1.
    // Later steps follow `next`, which is an id and not a level.
    if (level === 0) return this.getCurrentCfg(slot, 1);
    return this.getConfigById(this.getCurrentCfg(slot, level)?.next ?? 0, slot);
  }

  getSuccessRate(slot: number): number {
    return this.slotOf(slot)?.rate ?? 0;
  }

  checkZhaungBeiShenZhuHint(slot: number, level: number): boolean {
    const row = this.getCurrentCfg(slot, level);
    return canStep(row?.item, row?.condition);
  }

  checkZhaungBeiShenZhuRedHint(): boolean {
    return checkShowPageBtn(589, 3) && this.anyHint();
  }

  checkZhaungBeiShenZhuCfgs(): CastingEntry[] {
    return present(Object.values(gd.worn.equipInfo))
      .flatMap((worn): CastingEntry[] => {
        const type = worn.index ?? 0;
        if (type > 10 || !cm.zhuangbeishenzhu[type]) return [];
        const lv = this.levelOf(type);
        // A slot at level 0 borrows the sort order of its level 1 row, so that it keeps its place
        // in the list before the first casting.
        const { sort = 0 } = this.getCurrentCfg(type, lv || 1) ?? {};
        const [maxLv, typeName] = [this.getMaxLv(type), this.getTypeName(type)];
        return [{ equipInfo: castingCell(worn), type, lv, maxLv, typeName, sort }];
      })
      .sort((a, b) => a.sort - b.sort);
  }

  private slotOf(slot: number) {
    return present(this.data).find(({ stdMode }) => stdMode === slot);
  }
}
