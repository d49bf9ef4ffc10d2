/*
 * Lists the daily rewards of a tower by bands of floors and scrolls to the hero's own band. `refr`
 * asks for the tower's news and forgets the last position; `draw` scrolls again only when the band
 * has changed, so other news leaves the player's scrolling alone.
 */
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { skinned } from '#platform/ui/skin/skinned';
import { gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { BAND, dailyBands, floorIn } from '#data/towers/towers';

const [ROW, GAP, VIEW] = [78, 6, 320];

/** What the floors reached in a tower give every day. */
abstract class DailyFloorsPop extends skinned(PopUpBase, 'DailyFloorsPopSkin') {
  protected abstract readonly tower: number;
  protected override subjects = () => [gd.linglongtouziData, gd.tongtianroad];
  private shownStage = -1;

  protected override createBlackRect(): void {
    this.addBackdrop();
  }

  override refr(): void {
    super.refr();
    this.shownStage = -1;
    TongtianroadModel.ins().send1(this.tower);
  }

  protected override draw(): void {
    this.list.show(dailyBands(this.tower));
    // The last floor of a band still belongs to it, and floor 0 falls into the first.
    const stage = Math.max(0, Math.ceil(floorIn(this.tower) / BAND) - 1);
    if (stage === this.shownStage) return;
    // The hero's own stage stands in the middle.
    this.shownStage = stage;
    // Stage 5 gives 420 - 118 = 302; stage 1 would give -34 and stays at 0.
    this.scroller.scrollTo({ v: Math.max(0, stage * (ROW + GAP) - (VIEW - ROW - GAP) / 2) }, 0);
  }
}

export class NewLingLongTouZiDailyReward extends DailyFloorsPop {
  protected readonly tower = 1;
}

export class YiHuoTouZiDailyReward extends DailyFloorsPop {
  protected readonly tower = 2;
}
