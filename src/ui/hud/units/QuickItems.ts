import type { PointData } from 'pixi.js';
import { ItemColumn } from '#config/rows/item';
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { cloneItem } from '#logic/gear/equipment';
import { GridData } from '#logic/items/GridData';
import { keyOf } from '#logic/keys';
import { BagModel } from '#net/models/BagModel';
import { EquipModel } from '#net/models/EquipModel';
import { ArrayCollection } from '#platform/controls/ArrayCollection';
import type { List } from '#platform/controls/List';
import { Long } from '#platform/Long';
import { Component } from '#platform/ui/Component';
import { DoubleTap } from '#platform/ui/DoubleTap';
import { gd, ncm } from '#registry';
import { RealBagEquipRender } from '#ui/framework/cells/RealBagEquipRender';
import { type DragEventData, DragManager } from '#ui/framework/DragManager';
import { onDrop } from '#ui/units/onDrop';
import type { HudUnit } from './HudUnit';

const QUICK_SLOT = 33;
const WORN_RELIC = 41;
/** Where items may be dragged from: the bag, what looks like it, and another quick slot. */
const HOLDS_ITEMS = [1, 6, QUICK_SLOT];
const RIGHT_BUTTON = 2;
/** The only use kind allowed where the kings fight. */
const BATTLE_ITEM = 96;

/** The slots of the desktop are small: the count keeps its size. */
class DesktopCell extends RealBagEquipRender {
  constructor() {
    super({ count: { x: 4, y: 36, width: 39, scale: 1.36 } });
  }
}

/** The quick slots: a tap on phones, a double or right click on the desktop uses what lies there. */
export class QuickItems extends Component implements HudUnit {
  declare readonly list_handItems: List<GridData>;
  /** An item was used. */
  used: (itemId: number) => void = () => {};
  private readonly cells = new ArrayCollection<GridData>();
  private readonly taps = new DoubleTap<string>(
    () => {},
    (lid) => this.use(lid),
    this,
  );

  constructor(skinName = 'QuickItemsSkin') {
    super(skinName);
    const list = this.list_handItems;
    list.itemRenderer = Capability.mobileUI ? RealBagEquipRender : DesktopCell;
    list.dataProvider = this.cells;
    list.onItemTap(({ item }) => this.tapped(item));
    onDrop(list, (drop) => this.take(drop));
  }

  refr(): void {
    const { handItemGridStartIndex: first, handItemCount, handItems } = gd.bag;
    const cells = Array.from({ length: handItemCount }, (_, i) => {
      const held = handItems[first + i];
      if (!held) return Object.assign(new GridData(), { selectedHover: true, isNull: true });
      return Object.assign(cloneItem(held), { from: QUICK_SLOT, gridIndex: held.gridIndex });
    });
    this.cells.replaceAll(cells);
  }

  update(id: number, data?: unknown): void {
    if (id === Notif.BAG && data) this.refr();
  }

  private tapped(cell: GridData): void {
    if (!cell.config) {
      if (Capability.mobileUI) ncm.show('把背包里的药品拖到这里，点一下就能用');
      return;
    }
    const lid = keyOf(cell.lid);
    if (Capability.mobileUI) {
      if (!gd.honourbattle.isWzzbMap || cell.config[ItemColumn.useKind] === BATTLE_ITEM) this.use(lid);
    } else if (gd.arpgInst.clickType === RIGHT_BUTTON) {
      this.use(lid);
      DragManager.instance.stopEvent();
    } else if (!DragManager.instance._touchStatus) this.taps.tap(lid);
  }

  /** Uses what lies in a slot, counted from 0. */
  useAt(place: number): void {
    const cell = this.cells.getItemAt(place);
    if (cell?.config) gd.using.wearOrUse(cell);
  }

  /** The cells may have been filled anew since the first tap: the item is found by its unique id. */
  private use(lid: string): void {
    const cell = this.cells.source.find((held) => held.config && keyOf(held.lid) === lid);
    if (!cell) return;
    gd.using.wearOrUse(cell);
    this.used(cell.itemId);
  }

  /** The middle of the upper edge of the first slot with an item, on the stage. */
  placeOf(itemId: number): PointData | undefined {
    const place = this.cells.source.findIndex((held) => held.config && held.itemId === itemId);
    const cell = this.list_handItems.rowOf(place);
    return cell?.toGlobal({ x: cell.width / 2, y: 0 });
  }

  /** Something was dropped: on a slot it goes there, a worn piece is taken off. */
  private take({ from, stopP, targetData }: DragEventData): void {
    const place = this.list_handItems.rowAt(stopP)?.itemIndex;
    if (place === undefined) return;
    if (from === WORN_RELIC) EquipModel.ins().send78(new Long(0, targetData.index ?? 0));
    else if (HOLDS_ITEMS.includes(from) && targetData.lid)
      BagModel.ins().send33(targetData.lid, gd.bag.handItemGridStartIndex + place);
  }
}
