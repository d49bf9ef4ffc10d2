import { goalClaims } from '#data/activity/goalClaims';
import { readyFirst } from '#data/shapes/claims';
import { follow } from '#logic/links';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { ActivityPage } from '../ActivityPage';

/** So many goals that are still ahead are shown. */
const AHEAD = 10;
/** Types of activities whose goals lead where the activity leads. */
const LEADING = [202, 11, 12007, 113, 150, 37002, 37001];
/** Its goals change with those of others. */
const LINKED = 19828;
const GOAL_TAKEN = 136;

/** What is raced for, by type of activity. */
const names: Readonly<Record<number, string | undefined>> = {
  41: '当前攻击',
  113: '当前等级',
  170: '今日充值',
};

/** A race for a level or the like. */
export class RacePage extends skinned(ActivityPage, 'RacePageSkin') {
  static readonly showTypes = [2];
  protected override subjects = () => [gd.activity, gd.player, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_lvup, () => follow(this.row.link));
  }

  override update(id: number): void {
    const { activityType, group } = this.row;
    if (id === GOAL_TAKEN && activityType === LINKED) ActivityModel.ins().send3(group);
  }

  protected override draw(): void {
    const { id, activityType, link } = this.row;
    const leads = LEADING.includes(activityType) && link !== '';
    const claims = readyFirst(goalClaims(id)).map((claim) =>
      leads && claim.state === 'ahead' ? { ...claim, go: () => follow(link) } : claim,
    );
    const later = claims.filter(({ state }) => state === 'ahead').slice(AHEAD);
    this.list.show(claims.filter((claim) => !later.includes(claim)));
    this.btn_lvup.visible = link !== '';
    this.txt_mine.text = `${names[activityType] ?? '当前进度'}：${this.mine}`;
  }

  /** The player's own value. */
  private get mine(): number | string {
    const { id, activityType } = this.row;
    if (activityType === 113) return gd.player.level;
    if (activityType === 170) return `${gd.recharge.dayTotalRecharge / 100}元`;
    return Math.max(0, ...goalClaims(id).map(({ now = 0 }) => now));
  }
}
