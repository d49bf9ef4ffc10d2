/*
 * Shows one tier of a week at a time, with its daily claims and its prizes, and a dot on each tier
 * that has something to take. The tiers are the rows that sharing finds for the page's row, and
 * the key of the chosen tab picks the row that draw shows.
 */
import { weekClaims, weekPrizes } from '#data/activity/weekClaims';
import { isReady, readyFirst } from '#data/shapes/claims';
import { sharing } from '#logic/activities/sharing';
import { toNumber } from '#logic/text/joined';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** A week of recharges, in tiers: rewards day by day, and great prizes for the sum. */
export class WeekRechargePage extends skinned(ActivityPage, 'WeekRechargePageSkin') {
  static readonly showTypes = [460_007];
  protected override subjects = () => [gd.activity, gd.recharge];
  /** It turns to a reward that waits, once: afterwards the player chooses. */
  private hasTurned = false;

  protected override myCreated(): void {
    super.myCreated();
    this.tabs.onChoose(() => {
      this.list.turned();
      this.draw();
    });
  }

  override refr(): void {
    super.refr();
    this.list.opened();
  }

  protected override draw(): void {
    const { tabs } = this;
    // A param of 600 names the tier 6元; zero or less makes it 免费.
    const tiers = sharing(this.row).map((row) => ({
      key: row.id,
      name: toNumber(row.param) > 0 ? `${toNumber(row.param) / 100}元` : '免费',
      dot: [...weekClaims(row), ...weekPrizes(row)].some(isReady),
    }));
    tabs.show(tiers);
    const waiting = tiers.find(({ dot }) => dot);
    // The flag is set only when something waits, so rewards that arrive after the opening can
    // still turn the page. A chosen tier that has a dot itself is kept.
    if (waiting && !this.hasTurned) {
      this.hasTurned = true;
      if (!tiers.some(({ key, dot }) => dot && key === tabs.chosen)) tabs.chosen = waiting.key;
    }
    // Read after the turn above, so the new choice is drawn at once. Without a chosen row the
    // page's own serves.
    const tier = cm.activitys[tabs.chosen ?? 0] ?? this.row;
    this.list.show(weekClaims(tier));
    this.list.seekReady();
    this.prizes.show(readyFirst(weekPrizes(tier)));
    this.txt_paid.text = `今日充值：${gd.recharge.dayTotalRecharge / 100}元`;
  }
}
