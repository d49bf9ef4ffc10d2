/*
 * Fits the shared recycling window to the bag: gd.recycling makes and holds the picks, and send7
 * sends off the chosen ones. isSuggested is set on opening, changes the wording, and falls away at
 * the first RECYCLE_TICKS notice.
 */
import { Notif } from '#data/Notif';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { RecyclingPop } from '#ui/units/picks/RecyclingPop';

/** Recycles what lies in the bag. */
export class RecyclePop extends RecyclingPop {
  protected override readonly moreTabs = ['坐骑'];
  protected readonly store = '背包';
  private isSuggested = false;

  override refr(): void {
    // Set before the base class refreshes, so that wordsFor already sees it if text is drawn
    // there.
    this.isSuggested = gd.recycling.suggestRecycling();
    super.refr();
  }

  override update(id: number, data?: unknown): void {
    // Cleared ahead of the base class for the same reason.
    if (id === Notif.RECYCLE_TICKS) this.isSuggested = false;
    super.update(id, data);
    if (id === Notif.RECYCLE_PICK)
      this.updateHint(this.btn_oneKey, gd.bag.isFull && this.picked().length > 0);
  }

  /** What is suggested is picked without a tick at its kind. */
  protected override wordsFor(count: number): string {
    const words = super.wordsFor(count);
    return this.isSuggested && count > 0 ? `替你挑出${count}件不比身上强的，点一下可以留下` : words;
  }

  protected showPick = () => gd.recycling.showRecyclePick();
  protected endPick = () => gd.recycling.endRecyclePick();
  protected makeRoom = () => gd.recycling.makeRoom();
  protected pick = () => gd.recycling.recyclePick;
  protected recycle = (picked: Long[]) => BagModel.ins().send7(picked);
}
