/*
 * Presents the boss to which the activity's link leads, with its rewards from `param` and a button
 * that goes there while the activity runs. `refr` finds the monster through `bossAt`, and `draw`
 * looks after the hint on the button.
 */
import { isRunning } from '#logic/activities/running';
import { challenge } from '#logic/links';
import { toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd, ncm } from '#registry';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

const [BOSSES, HOLIDAY] = [100199, 100200];

/** Who lives where a row of `deliver` leads. */
function bossAt(deliverId: number): number {
  // The boss is the one whose lair lies nearest to the target. For a target at (10, 10), a lair at
  // (10, 12) is 2 away and beats one at (13, 14), which is 5 away. An unknown row or a map without
  // lairs gives 0.
  const { toMapId = 0, x = 0, y = 0 } = cm.deliver[deliverId] ?? {};
  const way = (lair: { x: number; y: number }): number => Math.hypot(lair.x - x, lair.y - y);
  return (cm.mongen[toMapId] ?? []).toSorted((a, b) => way(a) - way(b))[0]?.mid ?? 0;
}

/** Bosses that are about, what they leave, and the way there. */
export class BossComingPage extends skinned(ActivityPage, 'BossComingPageSkin') {
  static readonly showTypes = [BOSSES, HOLIDAY];

  protected override subjects = () => [gd.eventBosses, gd.xuanShang];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_go, () =>
      isRunning(this.row) ? challenge(toNumber(this.row.link)) : ncm.err('活动暂未开启！'),
    );
  }

  protected override draw(): void {
    const { row } = this;
    // The holiday type gets no hint here, whatever the state of the bosses.
    this.updateHint(this.btn_go, row.showType === BOSSES && gd.eventBosses.checkBossComingHint(row));
  }

  override refr(): void {
    super.refr();
    const { showType, link, param } = this.row;
    // Once the holiday page has been opened, its flag is put out.
    if (showType === HOLIDAY) gd.eventBosses.checkJiaRiBossH = false;
    this.preview.monster = bossAt(toNumber(link));
    this.txt_boss.text = cm.monster[this.preview.monster]?.name ?? '';
    this.rewards.show(rewardCells(param));
  }
}
