/*
 * Shows the item the player still holds and asks before new work replaces it: doWork opens this
 * window with that item, the row and isPaid, and only btn_ok passes the last two on to begin.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { begin, type Work } from './campWork';

/** Asks whether new work may replace what the last one brought. */
export class ZhenYingTips extends skinned(
  PopUpBase<{ held: number; row: Work; isPaid: boolean }>,
  'ZhenYingTipsSkin',
) {
  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_cancel);
    this.addAutoEventListener(() => {
      // Taken out before closeUI, so begin doesn't depend on what closing leaves in opd.
      const { data } = this.opd;
      this.closeUI();
      if (data) begin(data.row, data.isPaid);
    }, this.btn_ok);
  }

  override refr(): void {
    const { held = 0 } = this.opd.data ?? {};
    this.item.data = GridFactory.createItemGridVo(held, null, 1);
  }
}
