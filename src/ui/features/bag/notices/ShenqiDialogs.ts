/*
 * Two windows show the pieces worn in the slots of SLOTS and let the player change them by
 * dragging. Both hand drops on their slots to wear, which equips what comes from the bag. The
 * second one also shows the quick slots and takes a piece off when it is dropped there or tapped.
 * Each cell carries a `from` mark, and the drop handlers go by it to tell where a drag began.
 */
import { ItemColumn } from '#config/rows/item';
import { checkOpenLevel } from '#logic/conditions/openLevel';
import { cloneItem } from '#logic/gear/equipment';
import { GridData } from '#logic/items/GridData';
import { EquipModel } from '#net/models/EquipModel';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, uim } from '#registry';
import { EquipItemRender } from '#ui/framework/cells/EquipItemRender';
import { RealBagEquipRender } from '#ui/framework/cells/RealBagEquipRender';
import type { DragEventData } from '#ui/framework/DragManager';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { UIData } from '#ui/framework/UIData';
import { onDrop } from '#ui/units/onDrop';
import { TapRule } from '#ui/units/TapRule';
import { wornCells } from '#ui/units/wornCells';

const FROM_BAG = 1;
/** Where the cells of either window stand, for drags. */
const From = { DIALOG: 41, SET: 42, QUICK: 33 } as const;
const [COMPOUNDING, SET_WINDOW] = [518, 806];
const ARTEFACTS = 3;
const SLOTS = [155, 156, 157, 158, 240, 241, 242, 243];

/** What is dragged from the bag onto the slots is worn. */
function wear({ from, targetData: { id, lid } }: DragEventData): void {
  // A drag with another mark, such as 42 from a slot of the set window, changes nothing here.
  if (from === FROM_BAG && lid) gd.using.wearEquip(cm.item[id], lid);
}

/** The hero's own artefacts, beside the bag. */
export class BagShenqiDialog extends skinned(PopUpBase, 'BagShenqiDialogSkin') {
  protected override myCreated(): void {
    // A function, so that each call reads the equipInfo of that moment and not the one from the
    // window's creation.
    this.list_equip.wearer = { from: From.DIALOG, pieces: () => gd.worn.equipInfo };
    this.list_equip.slots = SLOTS;
    onDrop(this.list_equip, wear);
    onTap(this.btn_set, () => void uim.show(SET_WINDOW));
    onTap(this.btn_up, () => {
      // If the check fails, nothing opens and this window stays.
      if (!checkOpenLevel(COMPOUNDING, ARTEFACTS, true)) return;
      uim.showOrHide(COMPOUNDING, new UIData(null, ARTEFACTS, 300));
      this.closeUI();
    });
  }
}

/** Takes an artefact off, back into the bag. */
const putAside = (slot: number): void => EquipModel.ins().send78(new Long(0, slot));

/** The first artefacts above the quick slots: what is dragged down there is taken off. */
export class BagShenqiSet extends skinned(PopUpBase, 'BagShenqiSetSkin') {
  protected override subjects = () => [gd.worn, gd.bag, gd.player];
  /**
   * A tap finds the slot in the item's config row, while a drag to the quick slots takes it from
   * the index of the cell.
   */
  private readonly taps = new TapRule(this, ({ config }) => putAside(config?.[ItemColumn.slot] ?? 0));

  protected override myCreated(): void {
    this.list_equip.itemRenderer = EquipItemRender;
    this.list_bag.itemRenderer = RealBagEquipRender;
    this.list_equip.onItemTap(({ item, row }) => this.taps.tap(item as GridData, row));
    onDrop(this.list_equip, wear);
    onDrop(this.list_bag, ({ from, targetData: { lid, index = 0 } }) => {
      if (from === From.SET && lid) putAside(index);
    });
  }

  protected override draw(): void {
    // The first five are 155 to 158 and 240, so the piece of slot 240 stands in row 4.
    this.list_equip.show(wornCells(SLOTS.slice(0, 5), From.SET));
    const { handItemGridStartIndex: first, handItemCount, handItems } = gd.bag;
    this.list_bag.show(
      Array.from({ length: handItemCount }, (_, i) => {
        // Quick slots lie one after another from `first`: with first = 10 and a count of 3 these
        // are 10, 11 and 12. An empty one still gets a cell, or those behind it would move up.
        const held = handItems[first + i];
        if (!held) return Object.assign(new GridData(), { isNull: true });
        // Object.assign writes into its first argument, so the marks go onto a clone and not onto
        // the item that the bag holds.
        return Object.assign(cloneItem(held), { from: From.QUICK, gridIndex: held.gridIndex });
      }),
    );
  }
}
