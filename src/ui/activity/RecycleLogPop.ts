/*
 * Sends a request each time it is refreshed and draws the log held in gd.drops, which it also
 * names as its subject so that news there reaches the list.
 */
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { RecycleLogRow } from './RecycleLogRow';

/** Who has handed in what, over the page of recycling. */
export class RecycleLogPop extends skinned(PopUpBase, 'RecycleLogPopSkin') {
  protected override subjects = () => [gd.drops];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = RecycleLogRow;
  }

  override refr(): void {
    ActivityModel.ins().send67();
  }

  protected override draw(): void {
    this.list.show(gd.drops.recycleLog);
    // An empty log shows this text in place of rows.
    this.txt_none.visible = gd.drops.recycleLog.length === 0;
  }
}
