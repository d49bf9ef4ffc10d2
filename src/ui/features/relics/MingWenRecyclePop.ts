import { ItemColumn } from '#config/rows/item';
import { GridFactory } from '#logic/GridFactory';
import { cm, gd } from '#registry';
import { GradeRecyclePop } from '#ui/units/picks/GradeRecyclePop';

const orderOf = (itemId: number): number => cm.item[itemId]?.[ItemColumn.order] ?? 0;

/** Recycles inscriptions. */
export class MingWenRecyclePop extends GradeRecyclePop {
  protected readonly title = '铭文回收';
  protected readonly boxes = ['一级铭文', '二级铭文', '三级铭文', '四级铭文'];

  protected pieces = () =>
    gd.bag.mingwenList
      .map(({ configId, uniqueId }) => GridFactory.createItemGridVo(configId, uniqueId, 1))
      .toSorted((a, b) => orderOf(a.itemId) - orderOf(b.itemId));
}
