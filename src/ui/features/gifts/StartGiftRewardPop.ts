import { RoleModel } from '#net/models/RoleModel';
import { clock } from '#platform/services/Clock';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';
import { flyToBag } from '#ui/units/common/flyToBag';
import { rewardCells } from '#ui/units/rewardCells';

const GIFT = 46237;
const AUTO_GET_TIME = 5;
const GIFT_NEWS = 836;
/** So long the player sees that he has it. */
const FAREWELL = 1500;

/** The gift for beginners. Who doesn't take it is given it. */
export class StartGiftRewardPop extends skinned(PopUpBase, 'StartGiftRewardPopSkin') {
  override readonly showsGains = true;
  private stopCount: (() => void) | undefined;
  private seconds = 0;
  private isAsked = false;

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_ok, () => this.claim());
  }

  override refr(): void {
    super.refr();
    this.isAsked = false;
    this.img_taken.visible = false;
    this.grp_get.visible = true;
    this.txt_auto.text = '';
    this.rewards.show(rewardCells(cm.global[GIFT]?.value));
    // The answer tells whether it is still to be had.
    this.bindSubject(gd.player, gd.hostGifts);
    RoleModel.ins().send94();
  }

  override update(id: number, state?: unknown): void {
    if (id !== GIFT_NEWS) return;
    const isTaken = Number(state) > 0;
    this.grp_get.visible = !isTaken;
    this.img_taken.visible = isTaken;
    this.stopCount?.();
    if (!isTaken) this.count();
    else if (this.isAsked) this.thank();
  }

  private count(): void {
    if (this.isAsked) return;
    this.seconds = AUTO_GET_TIME;
    const tick = (): void => {
      this.seconds--;
      this.txt_auto.text = `${this.seconds}秒后自动领取`;
      if (this.seconds <= 0) this.claim();
    };
    this.stopCount = clock.every(1000, tick, this);
    tick();
  }

  /** The countdown asks no second time. */
  private claim(): void {
    this.stopCount?.();
    if (this.isAsked) return;
    this.isAsked = true;
    RoleModel.ins().send96();
  }

  private thank(): void {
    celebrate(this, 'celebrate/burst');
    flyToBag(cm.global[GIFT]?.value, this.rewards);
    clock.after(FAREWELL, () => this.expire(), this);
  }

  /** Who closes it in a hurry has it, too: it would only come again at his next login. */
  protected override closed(): void {
    super.closed();
    if (this.grp_get.visible) this.claim();
    this.stopCount?.();
  }
}
