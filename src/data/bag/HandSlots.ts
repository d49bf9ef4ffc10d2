import { BagModel } from '#net/models/BagModel';
import { BagContents, type BagItem } from './BagContents';

const FIRST = 10001;
const COUNT = 5;

export const isHandSlot = (gridIndex: number): boolean => gridIndex >= FIRST && gridIndex < FIRST + COUNT;

/** The quick slots beside the main screen's bars: bag cells with numbers of their own. */
export class HandSlots extends BagContents {
  readonly handItemGridStartIndex = FIRST;
  readonly handItemCount = COUNT;
  handItems: Record<number, BagItem> = {};
  /** Items of which some was just spent, by their cells: these show it once. */
  costItemIds: Record<number, number | undefined> = {};
  private emptied: { itemId: number; gridIndex: number }[] = [];

  /** Puts a record that lies in a quick slot there, and takes it out of the one that it left. */
  updateHandItem(record: BagItem): void {
    const { gridIndex } = record;
    if (this.handItems[gridIndex] === record) return;
    this.takeOut(record);
    if (isHandSlot(gridIndex)) this.handItems[gridIndex] = record;
  }

  /** The record is gone; its slot may take another stack of the item. */
  removeHandItem(record: BagItem): void {
    const gridIndex = this.takeOut(record);
    if (gridIndex) this.emptied.push({ itemId: record.itemId, gridIndex });
  }

  /** Asks for more of what has run out in a quick slot. */
  tryUpdateHandItems(): void {
    for (const { itemId, gridIndex } of this.emptied.splice(0)) {
      const more = this.itemList.find((item) => item.itemId === itemId && !isHandSlot(item.gridIndex));
      if (more && !this.handItems[gridIndex]) BagModel.ins().send33(more.lid, gridIndex);
    }
  }

  /** Whether a cell shows that some of its item was just spent; it answers so once. */
  checkIsCostByItemId(itemId: number, gridIndex: number): boolean {
    if (this.costItemIds[gridIndex] !== itemId) return false;
    delete this.costItemIds[gridIndex];
    return true;
  }

  private takeOut(record: BagItem): number {
    for (const [gridIndex, held] of Object.entries(this.handItems)) {
      if (held !== record) continue;
      delete this.handItems[Number(gridIndex)];
      return Number(gridIndex);
    }
    return 0;
  }
}
