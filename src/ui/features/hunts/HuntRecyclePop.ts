/*
 * Fits the general recycling window to the warehouse of hunts by giving it texts and passing its
 * steps on to gd.huntStorage, which owns the pick and does the recycling.
 */
import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { RecyclingPop } from '#ui/units/picks/RecyclingPop';

/** Recycles what lies in the warehouse of hunts, which stands beside it. */
export class HuntRecyclePop extends RecyclingPop {
  protected readonly store = '仓库';
  protected override readonly promise =
    '寻宝抽到勾选的种类会自动回收，每日寻宝和挖源石的不会；橙色以上的留着';

  protected override myCreated(): void {
    super.myCreated();
    this.cb_auto.label = '自动回收勾选的';
  }

  protected showPick = () => gd.huntStorage.showRecyclePick();
  protected endPick = () => gd.huntStorage.endRecyclePick();
  protected makeRoom = () => gd.huntStorage.makeRoom();
  /**
   * HuntWarehousePop toggles items in this same pick when its cells are tapped.
   */
  protected pick = () => gd.huntStorage.recyclePick;
  protected recycle = (picked: Long[]) => gd.huntStorage.recycle(picked);
}
