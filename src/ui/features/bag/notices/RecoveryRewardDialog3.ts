/*
 * Shows one gained item with its count and counts down five seconds before it expires. Each refr
 * reads the data and starts the countdown, and closed stops it, so that it doesn't run on for a
 * window that is gone.
 */
import { GridFactory } from '#logic/items/GridFactory';
import { nameOf } from '#logic/items';
import { type Joined, numberAt } from '#logic/text/joined';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';

const PATIENCE = 5;

/** A single thing was gained: "id#count". It goes by itself. */
export class RecoveryRewardDialog3 extends skinned(PopUpBase<Joined>, 'SingleRewardSkin') {
  override readonly showsGains = true;
  private readonly countdown = new Countdown(
    this,
    (left) => void (this.txt_time.text = `(${left})后自动关闭`),
    () => this.expire(),
  );

  override refr(): void {
    // "8011#2" gives item 8011 and count 2; a count of 0 is shown as 1.
    const [itemId, count] = [numberAt(this.opd.data, 0), numberAt(this.opd.data, 1)];
    if (!itemId) return this.closeUI();
    this.item.data = GridFactory.createItemGridVo(itemId, null, count || 1);
    this.txt_name.text = nameOf(itemId);
    // The countdown takes the second at which it ends, not a length, hence server milliseconds
    // turned into whole seconds.
    this.countdown.start(Math.floor(serverNow() / 1000) + PATIENCE);
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}
