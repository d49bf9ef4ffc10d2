/*
 * Shows a track of rewards for a number of hunts, with the distance to the next one and a button
 * that leads to where the hunts are made. The abstract page does all the drawing; its subclasses
 * supply the claims, the verb for the texts and the link, and ask the server for the counts when
 * refreshed.
 */
import { huntClaims, secretHuntClaims } from '#data/hunts/huntClaims';
import type { Claim } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { follow } from '#logic/links';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { HuntModel } from '#net/models/HuntModel';
import { skinned } from '#platform/ui/skin/skinned';
import { onTap } from '#platform/ui/touch';
import { cm, gd } from '#registry';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Rewards for the number of hunts that are made on another page. */
abstract class HuntCountPage extends skinned(ActivityPage, 'HuntCountPageSkin') {
  /**
   * Claims must come in rising order of target, since draw takes the first one still ahead as the
   * next.
   */
  protected abstract claims(): Claim[];
  protected abstract readonly verb: string;
  /** Where the hunts are made. */
  protected abstract readonly way: string;

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_lq, () => follow(this.way));
  }

  protected override draw(): void {
    const claims = this.claims();
    // The count is read from the first claim and used for the whole page.
    const now = claims[0]?.now ?? 0;
    const next = claims.find(({ state }) => state === 'ahead') ?? claims.at(-1);
    this.track.show(claims);
    this.txt_count.text = `已${this.verb}${now}次`;
    // With 7 hunts made and a next target of 10, 3 are left. Once nothing is ahead the last claim
    // stands in, and a target already reached leaves 0 or less, which picks the closing text.
    const left = (next?.target ?? 0) - now;
    this.txt_next.text = left > 0 ? `再${this.verb}${left}次可得` : '奖励已全部达成';
    this.next.data = rewardCells(next?.reward)[0] ?? null;
  }
}

/** Lucky hunts: the activity's `param` names the one whose hunts count. */
export class LuckyHuntPage extends HuntCountPage {
  static readonly showTypes = [253];
  protected readonly verb = '抽奖';
  protected override subjects = () => [gd.activity, gd.digs, gd.huntCounts];

  private get hunt(): ActivityRow | undefined {
    return cm.activitys[numberAt(this.row.param, 0)];
  }

  protected get way(): string {
    return this.row.link;
  }

  protected override tellOf(row: ActivityRow): void {
    super.tellOf(row);
    this.txt_desc.text = '说明：幸运抽奖活动内达到一定寻宝次数可获得额外奖励';
    // The time shown is that of the hunt activity, not of this page's own row.
    if (this.hunt) this.txt_time.until(this.hunt);
  }

  override refr(): void {
    super.refr();
    const { hunt } = this;
    // Without a hunt there is no id to ask about, so nothing is sent.
    if (!hunt) return;
    ActivityModel.ins().send211(hunt.id);
    HuntModel.ins().send33(hunt.id);
  }

  protected claims(): Claim[] {
    const id = this.hunt?.id ?? 0;
    return huntClaims(id, gd.huntCounts.mibaoNewCount[id] ?? 0);
  }
}

/** Hunts that are counted across servers. */
export class SecretHuntPage extends HuntCountPage {
  static readonly showTypes = [252];
  protected override subjects = () => [gd.activity, gd.draws];
  protected readonly verb = '寻宝';
  protected readonly way = '536#3#37';

  override refr(): void {
    super.refr();
    ActivityModel.ins().send204(this.row.id);
  }

  protected claims(): Claim[] {
    return secretHuntClaims(this.row.id);
  }
}
