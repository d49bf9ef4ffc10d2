/*
 * Shows the finds that wait in the warehouse of hunts, best quality first, and sends requests to
 * take one or all of them into the bag. Opening it binds the storage and the bag, asks the server
 * for the contents and fills the cells; later notifications listed in REFILLS fill them again. A
 * tap on a cell means taking while the recycling window is closed and picking for recycling while
 * it is open, and that window closes together with this one.
 */
import { Notif } from '#data/Notif';
import { ItemColumn } from '#config/rows/item';
import type { GridData, ItemGridData } from '#logic/items/GridData';
import { keyOf } from '#logic/keys';
import { numberAt } from '#logic/text/joined';
import { HuntModel } from '#net/models/HuntModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import type { View } from '#platform/ui/View';
import { cm, gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { UIEffect } from '#ui/framework/UIEffect';
import { CellPage } from '#ui/units/CellPage';
import { flyToBag } from '#ui/units/common/flyToBag';
import { TapRule } from '#ui/units/TapRule';

const RECYCLING = 789;
const TREASURES = 2;
/** The server's number of this warehouse. */
const HUNTS = 1;
/**
 * The last argument of send6: 0 takes the item named by its lid, 1 takes everything.
 */
const [ONE, ALL] = [0, 1];
const FROM_HUNTS = 27;
const CELLS = 1;
const REFILLS = [Notif.HUNT_WAREHOUSE, Notif.BAG_ALONE, Notif.RECYCLE_PICK];
/** So many free cells let it look as if everything went into the bag. */
const ROOM = 5;

/**
 * Items without a config count as quality 0 and so sort behind those of higher quality.
 */
const quality = ({ config }: GridData): number => config?.[ItemColumn.quality] ?? 0;

/** What hunts have brought lies here until it is taken into the bag or recycled. */
export class HuntWarehousePop extends skinned(PopUpBase, 'HuntWarehousePopSkin') {
  private readonly cells = new CellPage(({ lid }) => ({
    from: FROM_HUNTS,
    hidebg: true,
    selectedHover: true,
    selected: keyOf(lid) in gd.recycling.xunbaoRecycleLids,
  }));
  private readonly taps = new TapRule(this, ({ lid }) => this.take(lid, ONE));

  protected override myCreated(): void {
    super.myCreated();
    this.cells.showIn(this.itemContainer, this);
    this.addAutoEventListener(() => this.takeAll(), this.btn_recovery);
    this.addAutoEventListener(() => HuntModel.ins().send8(HUNTS), this.btn_use);
    this.addAutoEventListener(() => this.openRecycling(), this.btn_huishou);
  }

  override refr(): void {
    this.bindSubject(gd.huntStorage, gd.bag);
    super.refr();
    HuntModel.ins().send4(HUNTS);
    gd.huntStorage.xunbaoRecycleFlag = false;
    // Sent after the flag is cleared, so that whoever recomputes red dots on it reads the new
    // state.
    gd.angler.sendNotif(Notif.RED_DOTS);
    this.fill();
  }

  override update(id: number): void {
    if (REFILLS.includes(id)) this.fill();
  }

  private stored(): ItemGridData[] {
    // Object.values makes a fresh array, so sorting leaves the warehouse itself untouched. Equal
    // qualities go by rising item id: quality 5 comes before 4, and of two items of quality 4 the
    // lower id is first.
    return Object.values(gd.huntStorage.warehouses).sort(
      (a, b) => quality(b) - quality(a) || a.itemId - b.itemId,
    );
  }

  private fill(): void {
    const items = this.stored();
    // The configured number of cells is a minimum: with 100 configured, 30 items still show 100
    // cells, and 120 items show 120.
    const count = Math.max(items.length, numberAt(cm.global[1]?.value, CELLS));
    this.cells.fill(
      items.map((item, gridIndex) => Object.assign(item, { gridIndex })),
      { count },
    );
    this.updateUIEff(this.btn_recovery, items.length > 0 ? UIEffect.BUTTON_EFF_RED : null);
    this.updateHint(this.btn_recovery, items.length > 0);
  }

  tapped(item: GridData, cell: View): void {
    if (!item.config) return;
    if (!uim.getUI(RECYCLING)) return this.taps.tap(item, cell);
    // Lids are compared by their keys because two Long objects can stand for the same id without
    // being identical.
    const stored = gd.huntStorage.recyclePick.items().find(({ lid }) => keyOf(lid) === keyOf(item.lid));
    if (stored && gd.huntStorage.recyclePick.toggle(stored)) gd.huntStorage.showRecyclePick();
    else ncm.err('该物品不能被回收');
  }

  /** Nothing can be put in. */
  takeIn(): void {}

  private take(lid: Long | null, which: number): void {
    HuntModel.ins().send6(HUNTS, lid ?? Long.Zero, 0, 0, which);
  }

  private takeAll(): void {
    this.take(null, ALL);
    // Read from the client's own data right after the request, while the items are still listed
    // here.
    const items = this.stored().map(({ itemId, count }) => `${itemId}#${count}`);
    if (gd.bag.emptyItemGridCount >= ROOM) flyToBag(items.join('&'), this.btn_recovery);
  }

  private openRecycling(): void {
    if (uim.getUI(RECYCLING)) return;
    const hasTreasures = gd.recycling.recycleCategories(TREASURES).length > 0;
    // Starts on the treasure category if it has anything to recycle, otherwise on 0.
    uim.show(RECYCLING, new UIData(null, hasTreasures ? TREASURES : 0));
  }

  protected override closed(): void {
    super.closed();
    uim.hide(RECYCLING);
  }
}
