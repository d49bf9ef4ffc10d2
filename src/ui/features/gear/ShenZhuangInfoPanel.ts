/*
 * Fills a popup with a list of lists: the outer one has a row for each grade in the order of the
 * table, and each row draws the pieces of its grade in a smaller list.
 */
import type { RowOf } from '#config/tables';
import { GridFactory } from '#logic/items/GridFactory';
import { inOrder } from '#logic/rows';
import { ItemRenderer } from '#platform/controls/ItemRenderer';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { BagEquipRender60 } from '#ui/framework/cells/variants';
import { PopUpBase } from '#ui/framework/PopUpBase';

/**
 * A grade is an array of rows, one for each piece.
 */
type Grade = RowOf<'shengzhuang'>;

/** The pieces of a grade. */
class GradeRow extends skinned(ItemRenderer<Grade>, 'ShenZhuangInfoPanelRenderSkin') {
  /**
   * The inner list gets its renderer here, before `dataChanged` first fills it.
   */
  constructor() {
    super();
    this.list.itemRenderer = BagEquipRender60;
  }

  /**
   * Title and frame are read from the first piece, which stands for the whole grade. Frames count
   * from 0 and ranks from 1, so rank 3 takes quality_2. An empty grade falls back to quality_0 and
   * a title without a name.
   */
  protected override dataChanged(): void {
    const [first] = this.data ?? [];
    this.txt_title.text = `${first?.rankName ?? ''}级圣装`;
    // In the colour of its pieces.
    this.img_frame.source = `quality_${(first?.rank ?? 1) - 1}`;
    this.list.show((this.data ?? []).map(({ itemId }) => GridFactory.createItemGridVo(itemId, null, 1)));
  }
}

/** All holy gear there is, by its grade. */
export class ShenZhuangInfoPanel extends skinned(PopUpBase, 'ShenZhuangInfoPanelSkin') {
  protected override myCreated(): void {
    this.list.itemRenderer = GradeRow;
  }

  protected override draw(): void {
    this.list.show(inOrder(cm.shengzhuang));
  }
}
