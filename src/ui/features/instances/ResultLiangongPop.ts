/*
 * Lists the gains of a practice room as item cells, or shows a label when there are none, and
 * plays a celebration when something was gained.
 */
import { ItemColumn } from '#config/rows/item';
import { GridFactory } from '#logic/items/GridFactory';
import { present } from '#logic/lists';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { cm } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

/**
 * Items whose kind column has this value are kept out of the list.
 */
const GEAR = 2;
/** It leaves the hero in sight. */
const HIGHER = 100;

/** What an hour in the practice room has brought, but for gear. */
export class ResultLiangongPop extends skinned(
  PopUpBase<readonly ({ key: number; value: number } | null)[]>,
  'ResultLiangongPopSkin',
) {
  protected override myCreated(): void {
    // Centred, then raised: a window 400 high on a stage of 800 sits at y 100 instead of 200.
    this.place = (width, height) => ({
      x: (width - this.width) / 2,
      y: (height - this.height) / 2 - HIGHER,
    });
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    const gains = present(this.opd.data ?? []);
    // Counted before gear is filtered out, so the label appears only when nothing at all was
    // gained.
    this.lb_wu.visible = gains.length === 0;
    this.list.show(
      gains
        .filter(({ key }) => cm.item[key]?.[ItemColumn.kind] !== GEAR)
        .map(({ key, value }) => GridFactory.createItemGridVo(key, Long.Zero, value)),
    );
    if (gains.length > 0) celebrate(this, 'celebrate/stars');
  }
}
