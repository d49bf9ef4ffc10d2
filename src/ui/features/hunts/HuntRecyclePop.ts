import type { Long } from '#platform/Long';
import { gd } from '#registry';
import { RecyclingPop } from '#ui/units/picks/RecyclingPop';

/** Recycles what lies in the warehouse of hunts, which stands beside it. */
export class HuntRecyclePop extends RecyclingPop {
  protected readonly store = '仓库';

  protected showPick = () => gd.xunbao.showRecyclePick();
  protected endPick = () => gd.xunbao.endRecyclePick();
  protected makeRoom = () => gd.xunbao.makeRoom();
  protected picked = () => Object.values(gd.xunbao.recyclePick.lids());
  protected recycle = (picked: Long[]) => gd.xunbao.recycle(picked);
}
