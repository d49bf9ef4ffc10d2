/*
 * Fills the column prompt with fixed words and the name of the square's activity, and follows that
 * activity's link when the player goes there.
 */
import { follow } from '#logic/links';
import { XiongshouModel } from '#net/models/XiongshouModel';
import { cm } from '#registry';
import { ColumnTip } from './ColumnTip';

const SQUARE = 440001;

/** Calls to the square where red packets fall. */
export class SquareTip extends ColumnTip {
  protected readonly fromTop = 160;

  protected override myCreated(): void {
    super.myCreated();
    // Each change of the box is sent at once, ticked as 1 and cleared as 0, without waiting for
    // the prompt to close.
    this.box.onChange(() => XiongshouModel.ins().send6(Number(this.box.selected)));
  }

  override refr(): void {
    super.refr();
    this.txt_title.text = cm.activitys[SQUARE]?.name ?? '';
    this.about.text = '红包已经撒下来了';
    this.txt_reward.text = '快去抢！';
    this.img.source = 'red_packet_open';
    this.item.visible = false;
  }

  protected go(): void {
    follow(cm.activitys[SQUARE]?.link ?? '');
  }
}
