/*
 * Two talent windows: one shows the item ids of a global setting as equipment cells, the other
 * hands the bag's talents to the shared recycling window. The recycler writes its ticked boxes to
 * gd.shouJue.tickArr, outside the window itself. Refreshing replays those ticks through the
 * parent, so an instance opened later starts with the same boxes.
 */
import type { ItemGridData } from '#logic/items/GridData';
import { GridFactory } from '#logic/items/GridFactory';
import { orderOf } from '#logic/items';
import { numbers } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { GearSocket } from '#ui/units/gear/GearSocket';
import { GradeRecyclePop } from '#ui/units/picks/GradeRecyclePop';

const SHOWN = 42989;

/** All talents that there are. */
export class ShouJuePreviewPop extends skinned(PopUpBase, 'ShouJuePreviewPopSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = GearSocket;
  }

  protected override draw(): void {
    this.list.show(
      numbers(cm.global[SHOWN]?.value).map((itemId) => ({
        item: GridFactory.createEquipGridVo(itemId, null, 1),
      })),
    );
  }
}

/** Recycles talents. The boxes stay as they were while the game runs. */
export class ShouJueRecyclePop extends GradeRecyclePop {
  protected readonly title = '兽决回收';
  /**
   * The place in this array is the box number that tick(), covers() and tickArr share, so
   * reordering the names changes what a stored tick means.
   */
  protected readonly boxes = ['一级兽决', '二级兽决', '三级兽决'];

  protected pieces = () =>
    gd.bag.shoujueList
      .toSorted((a, b) => orderOf(a.itemId) - orderOf(b.itemId))
      .map(({ itemId, uniqueId, level }) =>
        Object.assign(GridFactory.createItemGridVo(itemId, uniqueId, 1), { improveLevel: level }),
      );

  /** One is of use while no talent of its kind is worn. */
  protected override neededOf = (itemId: number) => Number(!gd.shouJue.checkXiuLianSameEquip({ itemId }));

  override refr(): void {
    // Goes straight to the parent's tick, since tickArr already holds these values; boxes that are
    // off are skipped.
    gd.shouJue.tickArr.forEach((on, box) => on && super.tick(box, on));
  }

  /** The best are only picked by hand. */
  protected override allPieces(): ItemGridData[] {
    // A piece that no box covers is left out here, though pieces() still has it.
    return this.pieces().filter((piece) => this.boxes.some((_, box) => this.covers(box, piece)));
  }

  protected override pickAll(): void {
    this.boxes.forEach((_, box) => this.tick(box, true));
  }

  protected override tick(box: number, on: boolean): void {
    gd.shouJue.tickArr[box] = on;
    super.tick(box, on);
  }
}
