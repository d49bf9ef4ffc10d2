import { TradeModel, TradeAnswer } from '#net/models/TradeModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Somebody wants to trade. */
export class TradeYaoqingDialog extends skinned(PopUpBase, 'TradeYaoqingDialogSkin') {
  protected override subjects = () => [gd.trade];

  protected override myCreated(): void {
    super.myCreated();
    this.txt_time.over = () => this.closeUI();
    onTap(this.btn_agree, () => this.answer(TradeAnswer.YES));
    onTap(this.btn_refuse, () => this.answer(TradeAnswer.NO));
  }

  protected override draw(): void {
    const { invitator } = gd.trade;
    this.txt_name.text = invitator?.name ?? '';
    this.txt_time.until(invitator?.endTime ?? 0);
  }

  private answer(answer: number): void {
    const { invitator } = gd.trade;
    if (invitator) TradeModel.ins().send3(answer, invitator.uid);
    this.closeUI();
  }
}
