import { BagModel } from '#net/models/BagModel';
import { gd } from '#registry';
import { RecyclingPop } from '#ui/units/picks/RecyclingPop';

/** Recycles what lies in the bag. */
export class RecyclePop extends RecyclingPop {
  protected override readonly moreTabs = ['坐骑'];
  protected showPick = () => gd.bag.showRecyclePick();
  protected endPick = () => gd.bag.endRecyclePick();
  protected makeRoom = () => gd.bag.makeRoom();
  protected recycle = () => BagModel.ins().send7(Object.values(gd.bag.recyclePick.lids()));
}
