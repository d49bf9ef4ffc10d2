import { goalClaims } from '#data/activity/goalClaims';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { follow } from '#logic/links';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** So many goals that are still ahead are shown. */
const AHEAD = 10;
/** Types of activities whose goals lead where the activity leads. */
const LEADING = [202, 11, 12007, 113, 150, 37002, 37001];
/** Its goals change with those of others. */
const LINKED = 19828;
const GOAL_TAKEN = 136;

/** The player's own value, by type of activity. */
const values: Readonly<Record<number, ((claims: readonly Claim[]) => string) | undefined>> = {
  41: ([claim]) => `当前攻击：${claim?.now ?? 0}`,
  113: () => `当前等级：${gd.player.level}`,
  170: () => `今日充值：${gd.recharge.dayTotalRecharge / 100}元`,
};
/** Where the goals have nothing in common. */
const reached = (claims: readonly Claim[]): string =>
  `已达成：${claims.filter(({ state }) => state !== 'ahead').length}/${claims.length}`;

/** A race for a level or the like. */
export class RacePage extends skinned(ActivityPage, 'RacePageSkin') {
  static readonly showTypes: readonly number[] = [2];
  protected override subjects = () => [gd.activity, gd.player, gd.recharge];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_lvup, () => follow(this.row.link));
  }

  override update(id: number): void {
    const { activityType, group } = this.row;
    if (id === GOAL_TAKEN && activityType === LINKED) ActivityModel.ins().send3(group);
  }

  /** Whether its goals lead where the activity leads. */
  protected get leads(): boolean {
    return LEADING.includes(this.row.activityType);
  }

  protected mine(claims: readonly Claim[]): string {
    return (values[this.row.activityType] ?? reached)(claims);
  }

  protected override draw(): void {
    const { id, link } = this.row;
    const leads = this.leads && link !== '';
    const claims = readyFirst(goalClaims(id)).map((claim) =>
      leads && claim.state === 'ahead' ? { ...claim, go: () => follow(link) } : claim,
    );
    const later = claims.filter(({ state }) => state === 'ahead').slice(AHEAD);
    this.list.show(claims.filter((claim) => !later.includes(claim)));
    this.btn_lvup.visible = link !== '';
    this.txt_mine.text = this.mine(claims);
  }
}

/** Rewards for what is spent on formations. */
export class FormationRacePage extends RacePage {
  static override readonly showTypes = [20_030];
  protected override get leads(): boolean {
    return true;
  }

  protected override mine(claims: readonly Claim[]): string {
    return `累计已消耗：${Math.max(0, ...claims.map(({ now = 0 }) => now))}`;
  }
}
