/*
 * Shows each goal as a row of two claims, the plain reward and the extra one, with a button to pay
 * for the unlocking. Opening the page sends a request for the activity, and draw reads the
 * unlocked flag from gd.trials to set the button and lock.
 */
import { extraClaim, goalClaim } from '#data/activity/goalClaims';
import { CallBack3 } from '#logic/CallBack';
import { globalNumber } from '#logic/globals';
import { toPay } from '#logic/host/pay';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { AlertDialog, cm, gd } from '#registry';
import { StepRow } from '#ui/units/claims/StepRow';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** The row of `recharge` that unlocks the second rewards. */
const UNLOCK = 43151;
const QUESTION = 208;

/** Goals with a second reward each, for who has unlocked them once. */
export class BountyPage extends skinned(ActivityPage, 'BountyPageSkin') {
  static readonly showTypes = [511];
  protected override subjects = () => [gd.activity, gd.trials];

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = StepRow;
    onTap(this.btn_unlock, () => this.unlock());
  }

  private get recharge(): number {
    // The constant is the key of a global number; the value found there is the id used for both
    // the price and the payment.
    return globalNumber(UNLOCK);
  }

  override refr(): void {
    super.refr();
    ActivityModel.ins().send237(this.row.id);
  }

  private unlock(): void {
    const answered = (answer: number): void => {
      // Any answer but agreement ends without a payment.
      if (answer === AlertDialog.AGREE) toPay(this.recharge);
    };
    AlertDialog.showAlertById(QUESTION, new CallBack3(answered));
  }

  protected override draw(): void {
    const goals = cm.activitygoals[this.row.id] ?? [];
    this.list.show(goals.map((goal) => [goalClaim(goal), extraClaim(goal)]));
    const isOpen = gd.trials.unlockKaoshangling;
    const { rmb } = cm.recharge[this.recharge] ?? {};
    // Without a recharge row or a price, the label leaves out the amount.
    this.btn_unlock.label = isOpen ? '已解锁' : rmb ? `${rmb}元解锁` : '解锁';
    this.btn_unlock.enabled = !isOpen;
    this.img_lock.source = isOpen ? 'lock_open' : 'lock';
  }
}
