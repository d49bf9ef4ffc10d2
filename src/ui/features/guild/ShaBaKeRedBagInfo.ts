/*
 * Shows the red packet of the castle's guild and lets the player grab a share. refr resets the
 * window and asks for the packet, and draw shows what gd.siege holds of it. A tap goes through
 * grab, which turns the glow once and only then sends the request and opens the rain window.
 */
import { UnionModel } from '#net/models/UnionModel';
import { Tween } from '#platform/services/Tween';
import { FilterUtil } from '#platform/ui/FilterUtil';
import { skinned } from '#platform/ui/skin/skinned';
import { gd, ncm, uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

const RAIN = 844;
const TURN = 1000;

/** The red packet that the guild of the castle leaves: everybody may grab a share. */
export class ShaBaKeRedBagInfo extends skinned(PopUpBase, 'ShaBaKeRedBagInfoSkin') {
  /**
   * True while the glow turns, so that further taps in that time do nothing.
   */
  private isGrabbing = false;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  protected override myCreated(): void {
    // The origin is moved to the middle so that the glow spins in place and not around its corner.
    this.img_glow.origin.set(this.img_glow.width / 2, this.img_glow.height / 2);
    this.addAutoEventListener(() => this.grab(), this.btn_grab);
  }

  protected override subjects = () => [gd.siege];

  override refr(): void {
    // Closing in mid-turn removes the tween and with it the callback that would clear this flag.
    // Without the reset here, a reopened window would ignore every tap.
    this.isGrabbing = false;
    this.img_glow.visible = false;
    UnionModel.ins().send132();
  }

  protected override draw(): void {
    const { size = 0, rewardTotal = 0, rewardCount = 0 } = gd.siege.shaBaKeRedInfo ?? {};
    const isTaken = rewardCount > 0;
    this.txt_left.text = `${size}个`;
    this.txt_total.text = `${rewardTotal}灵符`;
    this.txt_own.text = isTaken ? `${rewardCount}灵符` : '还没有抢';
    // A taken packet only greys the button. It can still be tapped, and grab answers with a
    // message.
    this.btn_grab.filters = isTaken ? [FilterUtil.FILTER_GRAY()] : [];
    this.img_taken.visible = isTaken;
  }

  /** One grab a tap: the packet opens first, unless the window closes. */
  private grab(): void {
    const packet = gd.siege.shaBaKeRedInfo;
    if (!packet || this.isGrabbing) return;
    // An expired packet is tested first because it closes the window; the other refusals leave it
    // open.
    if (!gd.siege.hasRedPacket) {
      this.closeUI();
      return ncm.err('红包已过期');
    }
    if (packet.rewardCount > 0) return ncm.err('已领取过红包');
    if (packet.size <= 0) return ncm.err('王城红包已抢完');
    this.isGrabbing = true;
    this.img_glow.visible = true;
    this.img_glow.angle = 0;
    Tween.get<{ angle: number }>(this.img_glow, { replace: true })
      .to({ angle: 360 }, TURN)
      .call(() => {
        this.isGrabbing = this.img_glow.visible = false;
        // The request goes out only if the window is still in view after the turn.
        if (!this.inView) return;
        UnionModel.ins().send134();
        uim.show(RAIN);
      });
  }

  protected override closed(): void {
    Tween.removeTweens(this.img_glow);
  }
}
