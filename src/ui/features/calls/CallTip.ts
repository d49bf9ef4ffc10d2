import { Capability } from '#logic/Capability';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUnasked, onTap } from '#platform/ui/touch';
import { uim } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { leftEdge } from '#ui/hud/units/leftEdge';

/** Seconds until it goes by itself. */
const PATIENCE = 5;
const TOP = 170;
/** The cross stands over the corner. */
const EDGE = 14;
/** On phones the right side belongs to the thumb that fights: the call stands beside the tasks, below a chosen target. */
const PHONE = { x: 276, y: 84 } as const;

/** Somebody calls the hero to a place: at the edge, for a few seconds. */
export abstract class CallTip<D> extends skinned(PopUpBase, 'CallTipSkin') {
  private readonly countdown = new Countdown(
    this,
    (left) => void (this.txt_close.text = left === PATIENCE ? String(left) : `(${left})`),
    () => this.expire(),
  );

  protected get call(): D | null {
    return this.opd.data as D | null;
  }

  /** Who calls. */
  protected abstract get who(): string;
  /** Where to, or what for. */
  protected abstract get purpose(): string;
  protected abstract follow(): void;
  /** The call is answered, one way or the other. */
  protected answered(): void {}

  protected override myCreated(): void {
    onTap(this.btn_sure, () => {
      if (this.call) this.follow();
      this.closeUI();
      this.answered();
    });
    onTap(this.btn_closed, () => this.closeUI());
    onTap(this.closeBtn, () => this.answered());
  }

  override refr(): void {
    comesUnasked(this);
    this.txt_name.text = this.who;
    this.txt_purpose.text = this.purpose;
    this.countdown.start(Math.floor(serverNow() / 1000) + PATIENCE);
  }

  protected override closed(): void {
    this.countdown.stop();
  }

  override onResize(width: number, _height: number): void {
    const isBusy = uim.layers.popLayer.children.some((window) => window !== this && window.visible);
    // Beside an open window nobody fights, and in it he is about to press something.
    if (Capability.mobileUI && !isBusy) this.position.set(leftEdge(this) + PHONE.x, PHONE.y);
    else this.position.set(width - this.width - EDGE, TOP);
  }
}
