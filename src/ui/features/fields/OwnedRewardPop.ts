import { GridFactory } from '#logic/items/GridFactory';
import { present } from '#logic/lists';
import { Countdown } from '#logic/time/Countdown';
import { serverNow } from '#logic/time/server';
import { Long } from '#platform/Long';
import { skinned } from '#platform/ui/skin/skinned';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { celebrate } from '#ui/units/common/celebrate';

/** Seconds after which it closes by itself: the next boss waits. */
const WAIT = 10;

type Gain = { itemId: number; count: number } | null;

/** The hero has owned a welfare boss: what that gave him. It closes by itself. */
export class OwnedRewardPop extends skinned(PopUpBase<readonly Gain[]>, 'OwnedRewardPopSkin') {
  override readonly showsGains = true;
  private readonly countdown = new Countdown(
    this,
    (left) => (this.btn_ok.label = `确定(${left})`),
    () => this.expire(),
  );

  protected override myCreated(): void {
    this.addAutoEventListener(() => this.closeUI(), this.btn_ok);
  }

  override refr(): void {
    const cells = present(this.opd.data ?? []).map(({ itemId, count }) =>
      GridFactory.createItemGridVo(itemId, Long.Zero, count),
    );
    this.list.show(cells);
    celebrate(this, 'celebrate/stars');
    this.countdown.start(Math.floor(serverNow() / 1000) + WAIT);
  }

  protected override closed(): void {
    this.countdown.stop();
  }
}

/** An instance is won: what it gave. */
export class InstanceRewardPop extends skinned(OwnedRewardPop, 'InstanceRewardPopSkin') {}
