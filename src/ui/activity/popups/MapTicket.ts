import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { Notif } from '#data/Notif';
import { Capability } from '#logic/Capability';
import { clockText } from '#logic/time/countdownText';
import { Countdown } from '#logic/time/Countdown';
import { gd, uim } from '#registry';
import { insetsOf } from '#ui/framework/stage';
import { UIBase } from '#ui/framework/UIBase';
import { getInstanceType } from '#ui/hud/right/getInstanceType';
import { HomeRightActiveType as Kind } from '#logic/maps/HomeRightActiveType';

/** Right of the tasks and the offers beside them. */
const LEFT = 400;
const TOP = { desktop: 234, phone: 150 };

/**
 * The ticket to a hidden map, with the time that it is still good for. It is opened with what a tap does, the end in server
 * seconds, the map's key for the tap, and what happens at the end.
 */
export class MapTicket extends skinned(UIBase, 'MapTicketSkin') {
  private key: unknown;
  private readonly countdown = new Countdown(
    this,
    (left) => void (this.txt_time.text = clockText(left)),
    () => this.end(),
  );

  private get given(): [enter?: (key: unknown) => void, end?: number, key?: unknown, ended?: () => void] {
    return this.opd.args as [];
  }

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn, () => this.given[0]?.(this.key));
  }

  override refr(): void {
    super.refr();
    const [, end, key] = this.given;
    this.bindSubject(gd.player, gd.times, gd.arpgInst);
    this.hideOnItsMaps();
    this.showTicket(key, end);
  }

  private showTicket(key: unknown, end = 0): void {
    this.key = key;
    this.countdown.start(end);
  }

  override update(id: number, news?: unknown): void {
    if (id === Notif.MAP_TICKET) this.showTicket(news, gd.times.yincangdituquanOverTime[Number(news)]);
    if (id === Notif.MAP) this.hideOnItsMaps();
  }

  private hideOnItsMaps(): void {
    this.visible = getInstanceType(gd.map.curMapId) !== Kind.yincangditu;
  }

  private end(): void {
    const [, , , ended] = this.given;
    uim.hide(this.uiType);
    ended?.();
  }

  protected override closed(): void {
    super.closed();
    this.countdown.stop();
  }

  override onResize(): void {
    this.position.set(insetsOf(this).left + LEFT, Capability.mobileUI ? TOP.phone : TOP.desktop);
  }
}
