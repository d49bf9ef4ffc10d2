import type { Claim } from '#data/shapes/claims';
import { rowsWith } from '#logic/rows';
import { TongtianroadModel } from '#net/models/TongtianroadModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';
import { floorIn, isKnown, TOWERS } from './towers';

/** So many floors share a reward. */
const BAND = 50;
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
    const stages = Math.ceil(rowsWith(cm.tongtian, 'type', this.tower).length / BAND);
    const floor = floorIn(this.tower);
    this.list.show(Array.from({ length: stages }, (_, i) => this.claimOf(i + 1, floor)));
    const stage = Math.max(0, Math.ceil(floor / BAND) - 1);
    if (stage === this.shownStage) return;
    // The hero's own stage stands in the middle.
    this.shownStage = stage;
    this.scroller.scrollTo({ v: Math.max(0, stage * (ROW + GAP) - (VIEW - ROW - GAP) / 2) }, 0);
  }

  private claimOf(stage: number, floor: number): Claim {
    const [from, to] = [(stage - 1) * BAND + 1, stage * BAND];
    const claim: Claim = {
      key: `floors ${this.tower} ${stage}`,
      reward: cm.tongtian[(TOWERS[this.tower]?.first ?? 0) + to]?.dayRewards,
      title: `${from}-${to}层`,
      state: 'ahead',
      word: '暂未到达',
      claim: () => TongtianroadModel.ins().send3(this.tower),
    };
    if (floor < from) return claim;
    if (floor > to) return { ...claim, state: 'closed', word: '已通关' };
    const isClaimed = gd.tongtianroad.receive !== 0;
    return { ...claim, word: undefined, state: isKnown(this.tower) && isClaimed ? 'claimed' : 'ready' };
  }
}

export class NewLingLongTouZiDailyReward extends DailyFloorsPop {
  protected readonly tower = 1;
}

export class YiHuoTouZiDailyReward extends DailyFloorsPop {
  protected readonly tower = 2;
}
