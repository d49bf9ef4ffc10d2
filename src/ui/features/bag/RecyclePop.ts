import { Notif } from '#data/Notif';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { RecyclingPop } from '#ui/units/picks/RecyclingPop';

/** Recycles what lies in the bag. */
export class RecyclePop extends RecyclingPop {
  protected override readonly moreTabs = ['坐骑'];
  protected readonly store = '背包';

  override refr(): void {
    // Those are picked without a tick at their kind.
    if (gd.bag.suggestRecycling()) {
      this.txt_note.textStyle = 'good';
      this.txt_note.text = '背包快满了，已挑出不比身上强的装备，点一下可以留下';
    }
    super.refr();
  }

  override update(id: number, data?: unknown): void {
    super.update(id, data);
    if (id === Notif.RECYCLE_PICK)
      this.updateHint(this.btn_oneKey, gd.bag.isFull && this.picked().length > 0);
  }

  protected showPick = () => gd.bag.showRecyclePick();
  protected endPick = () => gd.bag.endRecyclePick();
  protected makeRoom = () => gd.bag.makeRoom();
  protected picked = () => Object.values(gd.bag.recyclePick.lids());
  protected recycle = (picked: Long[]) => BagModel.ins().send7(picked);
}
