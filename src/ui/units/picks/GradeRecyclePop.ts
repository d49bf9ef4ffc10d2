import { ItemColumn } from '#config/rows/item';
import { isSplendid } from '#data/bag/RecyclePick';
import { cloneItem } from '#logic/gear/equipment';
import type { GridData, ItemGridData } from '#logic/items/GridData';
import { HandPick } from '#logic/items/HandPick';
import { isWorkedOn } from '#logic/items/traits';
import { itemCounts, sumCounts } from '#logic/text/items';
import { BagModel } from '#net/models/BagModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { dressButton } from '../common/Act';
import { partWith } from './partWith';
import { TickRow } from './TickRow';

/** What one request takes. */
const MOST = 200;

/**
 * Recycles things of a kind: one by one, by their grade, or all of them. The boxes only act on what is there when they are
 * tapped; the pick lives as long as the window.
 */
export abstract class GradeRecyclePop extends skinned(PopUpBase, 'GradeRecyclePopSkin') {
  protected abstract readonly title: string;
  /** The names of the boxes, the lowest grade first. */
  protected abstract readonly boxes: readonly string[];
  protected abstract pieces(): ItemGridData[];
  /** Whether the hero gains something by keeping this very piece. */
  protected isWanted(_piece: ItemGridData): boolean {
    return false;
  }
  /** How many of a kind he still has a use for, whichever they are. */
  protected neededOf(_itemId: number): number {
    return 0;
  }

  protected readonly ticked = new Set<number>();
  private readonly pick = new HandPick(() => this.pieces());
  protected override subjects = () => [gd.bag, gd.recycling];

  protected override myCreated(): void {
    this.list.itemRenderer = TickRow;
    onTap(this.btn_selectAll, () => this.pickAll());
  }

  /** What the button for all of them picks. */
  protected allPieces(): ItemGridData[] {
    return this.pieces();
  }

  protected pickAll(): void {
    for (const piece of this.allPieces()) this.pick.set(piece, true);
    this.draw();
  }

  /** Whether a piece falls under a box. */
  protected covers(box: number, { itemId }: ItemGridData): boolean {
    return cm.item[itemId]?.[ItemColumn.grade] === box + 1;
  }

  protected tick(box: number, on: boolean): void {
    if (on) this.ticked.add(box);
    else this.ticked.delete(box);
    for (const piece of this.pieces()) if (this.covers(box, piece)) this.pick.set(piece, on);
    this.draw();
  }

  /** What he would miss of the pieces that go. While enough others of a kind stay, it is none of those. */
  private missedOf(going: readonly ItemGridData[]): GridData[] {
    const staying = new Map<number, number>();
    const add = (itemId: number, count: number) => staying.set(itemId, (staying.get(itemId) ?? 0) + count);
    for (const piece of this.pieces()) add(piece.itemId, piece.count);
    for (const piece of going) add(piece.itemId, -piece.count);
    return going.flatMap((piece) => {
      if (isSplendid(piece.itemId) || isWorkedOn(piece) || this.isWanted(piece)) return piece;
      const lack = Math.min(piece.count, this.neededOf(piece.itemId) - (staying.get(piece.itemId) ?? 0));
      if (lack <= 0) return [];
      add(piece.itemId, lack);
      return Object.assign(cloneItem(piece), { count: lack });
    });
  }

  /** Boxes take whole grades, so the player hears of what he would miss. False: he is asked first. */
  private recycle(pieces: readonly ItemGridData[]): boolean {
    const send = () => BagModel.ins().send7(pieces.flatMap(({ lid }) => lid ?? []));
    return partWith(this.missedOf(pieces), '回收', send);
  }

  protected override draw(): void {
    this.txt_title.text = this.title;
    const isWhole = this.allPieces().every((piece) => this.pick.has(piece));
    dressButton(this.btn_selectAll, { caption: '全部选中', ...(!isWhole && { run: () => this.pickAll() }) });
    this.list.show(
      this.boxes.map((name, box) => ({
        name,
        on: this.ticked.has(box),
        set: (on: boolean) => this.tick(box, on),
      })),
    );
    this.panel.show({
      title: '点选要回收的物品',
      pick: this.pick,
      sum: (picked) => {
        const gains = picked.flatMap((piece) =>
          itemCounts(cm.item[piece.itemId]?.[ItemColumn.recycle]).map(({ itemId, count }) => ({
            itemId,
            count: count * piece.count,
          })),
        );
        return [...sumCounts(gains)].map(([itemId, count]) => ({ itemId, count }));
      },
      act: (picked) => {
        const pieces = picked.slice(0, MOST);
        return { caption: '回 收', ...(pieces.length > 0 && { run: () => this.recycle(pieces) }) };
      },
    });
  }
}
