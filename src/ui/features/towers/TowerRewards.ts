/*
 * Lists what the floors of a tower give, in one dialog that serves two purposes. The `openType` it
 * is opened with decides between the daily bands, taken ready-made from `dailyBands`, and the
 * rewards of every fifth floor, built in `floors`. The subclasses only name the tower.
 */
import type { Claim } from '#data/shapes/claims';
import { dailyBands, floorIn, TOWERS } from '#data/towers/towers';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { PopUpBase } from '#ui/framework/PopUpBase';

/** Floors between two that are listed, and how many are. */
const STEP = 5;
const LISTED = 10;
const DAILY = 1;
const ROW = 82;

/** What the floors of a tower give: once for every fifth, or every day for fifty. */
abstract class TowerRewards extends skinned(PopUpBase<{ openType: number }>, 'ToangTianLuPop') {
  protected abstract readonly tower: number;
  protected override subjects = () => [gd.tongtianroad];

  override refr(): void {
    // Scrolls to the first band that isn't closed: place 3 gives 3 × 82 = 246. If all are closed
    // the search gives -1, which becomes the top of the list.
    const at = this.isDaily ? dailyBands(this.tower).findIndex(({ state }) => state !== 'closed') : 0;
    this.scroller.scrollTo({ v: Math.max(0, at) * ROW });
  }

  private get isDaily(): boolean {
    return this.opd.data?.openType === DAILY;
  }

  protected override draw(): void {
    this.txt_title.text = this.isDaily ? '每日奖励' : '通关奖励';
    this.list.show(this.isDaily ? dailyBands(this.tower) : this.floors());
  }

  private floors(): Claim[] {
    const beaten = floorIn(this.tower);
    // Starts at the last fifth floor beaten: 23 beaten gives 23 - 3 = 20, so the list runs from 20
    // to 65. With 3 beaten it starts at 5, as there is no floor 0 to show.
    const first = Math.max(STEP, beaten - (beaten % STEP));
    return Array.from({ length: LISTED }, (_, place) => first + place * STEP).flatMap((num) => {
      // Row ids are the tower's offset plus the floor number. Numbers past the last floor find no
      // row and drop out, so the list gets shorter near the top.
      const floor = cm.tongtian[(TOWERS[this.tower]?.first ?? 0) + num];
      if (!floor) return [];
      const isBeaten = num <= beaten;
      return {
        key: `floor ${floor.id}`,
        title: `第${num}层`,
        reward: floor.rewards,
        state: isBeaten ? ('closed' as const) : ('ahead' as const),
        word: isBeaten ? '已通关' : '暂未到达',
        claim() {},
      };
    });
  }
}

export class TongTianLuDialog extends TowerRewards {
  protected readonly tower = 1;
}

export class YiHuoTaDialog extends TowerRewards {
  protected readonly tower = 2;
}
