/*
 * Feeds the shared recycling window with the inscriptions of the bag, sorted by orderOf, and takes
 * neededOf from placesFor.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { orderOf } from '#logic/items';
import { gd } from '#registry';
import { GradeRecyclePop } from '#ui/units/picks/GradeRecyclePop';

/** Recycles inscriptions. */
export class MingWenRecyclePop extends GradeRecyclePop {
  protected readonly title = '铭文回收';
  protected readonly boxes = ['一级铭文', '二级铭文', '三级铭文', '四级铭文'];

  /**
   * Each bag entry becomes a cell of count 1 that keeps its uniqueId.
   */
  protected pieces = () =>
    gd.bag.mingwenList
      .map(({ configId, uniqueId }) => GridFactory.createItemGridVo(configId, uniqueId, 1))
      .toSorted((a, b) => orderOf(a.itemId) - orderOf(b.itemId));

  protected override neededOf = (itemId: number) => gd.mingwenData.placesFor(itemId);
}
