/*
 * Puts a trade request before the player and sends back his yes or no. A refresh copies the
 * current invitation and shows its name and deadline from that copy. The answer goes to the uid in
 * the copy, whatever invitator holds by then.
 */
import { TradeModel, TradeAnswer } from '#net/models/TradeModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Somebody wants to trade. */
export class TradeYaoqingDialog extends skinned(PopUpBase, 'TradeYaoqingDialogSkin') {
  /** Somebody else may ask meanwhile: the player answers whom he has read of. */
  private asker = gd.trade.invitator;

  protected override myCreated(): void {
    super.myCreated();
    this.txt_time.over = () => this.expire();
    onTap(this.btn_agree, () => this.answer(TradeAnswer.YES));
    onTap(this.btn_refuse, () => this.answer(TradeAnswer.NO));
  }

  override refr(): void {
    super.refr();
    this.asker = gd.trade.invitator;
    this.txt_name.text = this.asker?.name ?? '';
    this.txt_time.until(this.asker?.endTime ?? 0);
  }

  /**
   * Closes the window in either case; without an invitation nothing is sent.
   */
  private answer(answer: number): void {
    const { asker } = this;
    this.closeUI();
    if (!asker) return;
    TradeModel.ins().send3(answer, asker.uid);
    gd.trade.answered(asker);
  }
}
