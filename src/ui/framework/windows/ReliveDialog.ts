/*
 * Lets the dead hero choose between reviving in town and on the spot, and sends him to town when
 * the time runs out. refr tells who killed him and starts the countdown; draw shows the price
 * against the ingots held and runs again when the bag changes. The buttons only send the request
 * and leave the window open. Closing stops the countdown.
 */
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import type { Reply } from '#net/defineModel';
import { MapModel } from '#net/models/MapModel';
import { skinned } from '#platform/ui/skin/skinned';
import { comesUnasked } from '#platform/ui/touch';
import { gd } from '#registry';
import { PopUpBase } from '../PopUpBase';

const INGOTS = 20;
const IN_TOWN = 0;
const ON_THE_SPOT = 1;

/** The hero is dead: where shall he come back? */
export class ReliveDialog extends skinned(PopUpBase<Reply<typeof MapModel, 26>>, 'ReliveDialogSkin') {
  /**
   * The label shows the seconds left; at the end the same request goes out as from btn_town.
   */
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.btn_town.label = `回城复活(${left})`;
    },
    () => MapModel.ins().send25(IN_TOWN),
  );

  /** What his mates win meanwhile may pay for it. */
  protected override subjects = () => [gd.bag];

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  /** He can't stay as he is. */
  protected override tappedBeside(): void {}

  protected override myCreated(): void {
    const revive = (place: number) => () => MapModel.ins().send25(place);
    this.addAutoEventListener(revive(IN_TOWN), this.btn_town);
    this.addAutoEventListener(revive(ON_THE_SPOT), this.btn_here);
  }

  override refr(): void {
    // The window opens in the middle of a fight, so taps meant for something else must not choose;
    // it takes them only after a short while.
    comesUnasked(this);
    const { killerName = '', time = 0 } = this.opd.data ?? {};
    this.txt_text.text = killerName ? `你被【${killerName}】击败了` : '你倒下了';
    this.btn_town.label = '回城复活';
    // The countdown wants a moment in server seconds, while the reply tells how many are left.
    // With 0 none starts, and the label stays without a number.
    if (time > 0) this.countdown.start(serverNow() / 1000 + time);
  }

  protected override draw(): void {
    const { cost = 0 } = this.opd.data ?? {};
    const held = gd.bag.getCount(INGOTS, true);
    this.txt_cost.text = cost > 0 ? `原地复活需要${cost}元宝，现有${held}` : '原地复活不花费元宝';
    // Gold marks the way that is advised: with 7 ingots at a cost of 20 it is the town, with 30
    // the spot. A free revival counts as payable.
    const canPay = held >= cost;
    this.btn_here.skinName = canPay ? 'GoldButton' : 'BronzeButton';
    this.btn_town.skinName = canPay ? 'BronzeButton' : 'GoldButton';
  }

  /**
   * Without this the request for the town could still go out after the window is gone.
   */
  protected override closed(): void {
    this.countdown.stop();
  }
}
