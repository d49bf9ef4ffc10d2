import { Capability } from '#logic/Capability';
import { GridFactory } from '#logic/items/GridFactory';
import type { ItemGridData } from '#logic/items/GridData';
import { present } from '#logic/lists';
import { HuntModel } from '#net/models/HuntModel';
import { RoleModel } from '#net/models/RoleModel';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { goingByThemselves, isSplendid, type Recyclable, RecyclePick } from '../bag/RecyclePick';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import type { Hunt } from './XunBaoData';

/** The warehouse of hunts; others keep what else was found. */
const WAREHOUSE = 1;
/** The player's stored number that tells of finds which he hasn't seen in the warehouse. */
const FINDS = 60;
const RECYCLE = 1;
/** Pages mark the way to the warehouse, or no more. */
const MARKED = 86;
/** Free cells of the bag at which room is made. */
const FEW_CELLS = 2;

const button = (): number => (Capability.mobileUI ? 123 : 69);

/** The warehouse where the finds of hunts lie, and what of them is recycled. */
export class HuntStorageData extends DataBase {
  /** By the text of the unique ids. */
  warehouses: Record<string, ItemGridData> = {};
  /** That of the dragon hunt. */
  xunlongck: ItemGridData[] = [];
  readonly recyclePick = new RecyclePick(() => this.stored(), 'hunts');
  private hasFinds: boolean | undefined;

  /** Something was found since the warehouse was opened, be it before the last login. */
  get xunbaoRecycleFlag(): boolean {
    return this.hasFinds ?? gd.kept.getClientSet(FINDS) === 1;
  }

  set xunbaoRecycleFlag(found: boolean) {
    const isNews = found !== this.xunbaoRecycleFlag;
    this.hasFinds = found;
    if (!isNews) return;
    RoleModel.ins().send77(FINDS, Number(found));
    this.sendNotif(MARKED);
  }

  private cellsOf({ item }: Hunt<5>): ItemGridData[] {
    return present(item).map(({ itemId, uniqueId, count, bestAttBean, jiPinBean }) =>
      Object.assign(GridFactory.createItemGridVo(itemId, uniqueId, count), {
        bestAttBean: bestAttBean ?? null,
        jiPinBean: jiPinBean ?? null,
      }),
    );
  }

  setWareHouseInfo(items: Hunt<5>): void {
    this.warehouses = Object.fromEntries(this.cellsOf(items).map((cell) => [String(cell.lid), cell]));
    this.sendNotif(Notif.HUNT_WAREHOUSE, button());
  }

  setXunLongInfo(items: Hunt<5>): void {
    this.xunlongck = this.cellsOf(items);
    this.sendNotif(90, button());
  }

  /** Something lies in the warehouse. */
  checkXunbaoRecycleHint(): boolean {
    this.askOnce('warehouse', () => HuntModel.ins().send4(WAREHOUSE));
    return Object.keys(this.warehouses).length > 0;
  }

  /** What is ticked goes by itself, but nothing that the player keeps or will miss. */
  autoRecycle(): void {
    const stored = this.stored();
    const ticked = stored.filter(
      (item) => gd.recycling.isTicked(item.itemId) && this.recyclePick.has(item) && !isSplendid(item.itemId),
    );
    this.recycle(goingByThemselves(ticked, stored).map(({ lid }) => lid));
  }

  recycle(ids: Long[]): void {
    if (ids.length > 0) HuntModel.ins().send29(RECYCLE, ids);
  }

  /** The player is done with ticking, and his bag is nearly full. */
  makeRoom(): void {
    if (gd.recycling.autoRecycleBoo && gd.bag.emptyItemGridCount <= FEW_CELLS) this.autoRecycle();
  }

  /** The pick shows in the warehouse while the recycle window is open. */
  showRecyclePick(): void {
    gd.recycling.xunbaoRecycleLids = this.recyclePick.lids();
    gd.bag.sendNotif(Notif.RECYCLE_PICK);
  }

  endRecyclePick(): void {
    this.recyclePick.end();
    gd.recycling.xunbaoRecycleLids = {};
    gd.bag.sendNotif(Notif.RECYCLE_PICK);
  }

  private stored(): Recyclable[] {
    return Object.values(this.warehouses).flatMap((cell) => (cell.lid ? (cell as Recyclable) : []));
  }
}
