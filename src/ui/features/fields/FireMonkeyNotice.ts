import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { atTop, COLUMN_TOGGLED, hasRoomAtTop } from '#ui/hud/units/atTop';

const EVENT_MAP = 121249;
/** Below the icons that stay there; where phones have folded them, between a chosen target and the skill that the map lends. */
const TOP = { belowIcons: 146, folded: 104 } as const;

/** How long the clue of the monkey's event stays with its owner. */
export class FireMonkeyNotice extends skinned(PopUpBase<number>, 'FireMonkeyNoticeSkin') {
  private readonly countdown = new Countdown(
    this,
    (left) => {
      this.txt_time.text = `本轮归属倒计时:${clockText(left)}`;
    },
    () => this.closeUI(),
  );

  /** A new owner brings a new end. */
  override refr(): void {
    this.bindSubject(gd.arpgInst);
    this.countdown.start(this.opd.data ?? 0);
  }

  override update(id: number): void {
    if (id === Notif.MAP && gd.map.curMapId !== EVENT_MAP) this.closeUI();
    else if (id === COLUMN_TOGGLED) this.onResize();
  }

  protected override closed(): void {
    this.countdown.stop();
  }

  override onResize(): void {
    const isFolded = Capability.mobileUI && hasRoomAtTop();
    this.position.set(atTop(this, this.width).x, isFolded ? TOP.folded : TOP.belowIcons);
  }
}
