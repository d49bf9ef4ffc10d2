import { ItemColumn } from '#config/rows/item';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { present } from '#logic/lists';
import { withLevel } from '#logic/rows';
import { entries, fields, numbers } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import { ShoujueModel } from '#net/models/ShoujueModel';
import { cm, gd } from '#registry';
import { DataBase } from '../DataBase';
import { canStep } from '../shapes/steps';
import { ZuoQiPopRadio } from './ZuoQiData';

type Worn = Reply<typeof ShoujueModel, 9>;
type Talent = NonNullable<Worn['equips'][number]>;
type Row = NonNullable<(typeof cm.qianghuashoujue)[number][number]>;

/** The lock of a lattice has its number plus this. */
const LOCK_BASE = 1011;

/** Mount talents: those worn, the lattices that they stand in, and their locks. */
export class ShouJueData extends DataBase {
  /** The worn talents by their index. */
  equiped: Record<number, Talent> = {};
  /** The lattice as `key`, the item worn there as `value`. */
  latticeIndexMap: Worn['latticeIndexMap'] = [];
  lockArr: Record<number, boolean> = {};
  unlockKongwei: number[] = [];
  lockNum = 0;
  maxLock = 4;
  /** The recycle window's check boxes, one a quality. */
  tickArr = [false, false, false];

  updateEquiped({ equips, latticeIndexMap }: Worn): void {
    for (const talent of present(equips)) this.equiped[talent.index] = talent;
    this.latticeIndexMap = latticeIndexMap;
    this.sendNotif(634);
  }

  changeEquiped({ success, pos, info }: Reply<typeof ShoujueModel, 8>): void {
    if (!success) return;
    if (info) this.equiped[pos] = { ...info, index: pos };
    this.sendNotif(634);
  }

  updateLock({ locked, unlockKongWei, totalCount }: Reply<typeof ShoujueModel, 6>): void {
    this.unlockKongwei = unlockKongWei;
    this.maxLock = totalCount;
    this.setLocks(locked);
  }

  changeLock({ ret, locked }: Reply<typeof ShoujueModel, 4>): void {
    if (ret !== -1) this.setLocks(locked);
  }

  sendLock(index: number, lock: boolean): void {
    ShoujueModel.ins().send3(lock ? 1 : 2, index + LOCK_BASE);
  }

  /** What the lock of that number costs. */
  getLockCost(count: number): { itemId: number; itemNum: number } | undefined {
    const cost = entries(cm.global[42987]?.value, '|').map((entry) => numbers(entry));
    const [, itemId = 0, itemNum = 0] = cost.find(([locks]) => locks === count) ?? [];
    return itemId ? { itemId, itemNum } : undefined;
  }

  getQiangHuaConfig(itemId: number, level: number): Row | null {
    return withLevel(cm.qianghuashoujue[itemId], level) ?? null;
  }

  canQiangHua(row: Row | null): boolean {
    return !!row?.nextId && canStep(row.needItem);
  }

  getQiangHuaHint(): boolean {
    return (
      checkOpenLevel(596, ZuoQiPopRadio.qianghua) &&
      this.talents().some(({ itemId, level }) => this.canQiangHua(this.getQiangHuaConfig(itemId, level)))
    );
  }

  getShouJueBean(itemId: number): Talent | undefined {
    return this.talents().find((talent) => talent.itemId === itemId);
  }

  getShouJueLattice(itemId: number): number | undefined {
    return present(this.latticeIndexMap).find(({ value }) => value === itemId)?.key;
  }

  /** The mount level that opens each lattice. */
  getShouJueUnlockConditions(): number[] {
    return entries(cm.global[42985]?.value, '|').map((entry) => Number(fields(entry, '&')[1]) || 0);
  }

  /** The first open lattice without a talent, from 1; 0 for none. */
  getNullEquipLattice(): number {
    const filled = present(this.latticeIndexMap).flatMap(({ key, value }) => (value ? [key] : []));
    const free = this.getShouJueUnlockConditions().findIndex(
      (level, i) => gd.zuoqi.zuoqiInfo.cfgId >= level && !filled.includes(i + 1),
    );
    return free + 1;
  }

  /** A talent of the same kind is worn already. */
  checkXiuLianSameEquip(item: { itemId: number } | null | undefined): boolean {
    return !!item && this.talents().some(({ itemId }) => kindOf(itemId) === kindOf(item.itemId));
  }

  /** Whether the mount window has something to do. */
  mountWaits(): boolean {
    if (gd.zuoqi.checkHint()) return true;
    return checkOpenLevel(596, ZuoQiPopRadio.zuoqi) && (this.getQiangHuaHint() || this.checkCanEquip());
  }

  checkCanEquip(): boolean {
    return (
      this.getNullEquipLattice() > 0 &&
      gd.bag.shoujueList.some((talent) => !this.checkXiuLianSameEquip(talent))
    );
  }

  private talents(): Talent[] {
    return Object.values(this.equiped);
  }

  private setLocks(locked: readonly number[]): void {
    this.lockArr = Object.fromEntries(locked.map((id) => [id % LOCK_BASE, true]));
    this.lockNum = locked.length;
    this.sendNotif(635);
  }
}

const kindOf = (itemId: number) => cm.item[itemId]?.[ItemColumn.slot];
