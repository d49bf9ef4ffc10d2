/*
 * Shows a road of steps whose rewards open as a value grows, with a free and a paid claim per
 * step. The road and its card are looked up anew on access, so the drawn list, the offer and the
 * claim queue work from the same state in gd.newTouziData. Drawing hands the current claims to the
 * queue, a tap on btn_all starts it, and closing the page finishes it. Claims that can't be taken
 * yet lead to gathering, or to buying the card.
 */
import type { RowOf } from '#config/tables';
import { isReady, type Claim } from '#data/shapes/claims';
import { Html } from '#logic/Html';
import type { ActivityRow } from '#logic/activities/running';
import { follow } from '#logic/links';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd, uim } from '#registry';
import { ClaimQueue } from '#ui/units/claims/ClaimQueue';
import { StepRow } from '#ui/units/claims/StepRow';
import { money, type Offer } from '#ui/units/offers/Offer';
import { Orders } from '#ui/units/offers/Orders';
import { ActivityPage } from '#ui/activity/ActivityPage';

type Step = RowOf<'xiuxingroad'>;

const BY_AGE = 35101;

/** A value that grows leads along a road: each step has a reward, and another for who has bought the card. */
export class RoadPage extends skinned(ActivityPage, 'RoadPageSkin') {
  static readonly showTypes = [BY_AGE, 52001];
  protected override subjects = () => [gd.activity, gd.newTouziData, gd.serv];
  private readonly orders = new Orders();
  private readonly queue = new ClaimQueue();

  /** Heroes have one road after the other by the days since they were made. */
  private get road(): ActivityRow | null {
    // A page opened for BY_AGE shows whichever road is due now, which may be null; other pages
    // show their own row.
    return this.row.showType === BY_AGE ? gd.newTouziData.getNewXiuXingZhiLiDay() : this.row;
  }

  /**
   * Takes the first card of the road; without a road it looks for activity 0.
   */
  private get card(): RowOf<'xiuxingroadcard'> | undefined {
    return rowsWith(cm.xiuxingroadcard, 'activityId', this.road?.id ?? 0)[0];
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = StepRow;
    this.offer.orders = this.orders;
    onTap(this.btn_go, () => this.gather());
    onTap(this.btn_all, () => this.queue.start(this.steps.flat()));
    this.txt_time.over = () => ActivityModel.ins().send295();
  }

  override refr(): void {
    const { road } = this;
    const roads = rowsWith(cm.activitys, 'activityType', BY_AGE);
    // Another round is announced only if some activity of this type starts strictly after the
    // current road ends: with an end at 100, a start at 101 counts and one at 100 doesn't.
    if (road?.showType === BY_AGE && roads.some(({ startTime }) => startTime > road.overTime)) {
      this.txt_time.before = '下一轮投资刷新倒计时：';
      this.txt_time.ended = '本轮活动已结束,稍后进行下一轮';
    } else if (road?.showType !== BY_AGE) {
      this.txt_time.before = '活动剩余时间：';
      this.txt_time.ended = '';
    }
    // Comes last, so that the captions of the countdown are set before the base class refreshes.
    super.refr();
  }

  protected override closed(): void {
    super.closed();
    this.queue.finish(this.steps.flat());
  }

  private gather(): void {
    uim.leave();
    // An empty jump counts like a missing card, so both fall back to the link of the activity.
    follow(this.card?.jump || this.row.link);
  }

  /**
   * One card can be bought once: left is 1 before the purchase and 0 after it. Without a card the
   * key is 0 and the title empty.
   */
  private offerOf(): Offer {
    const { card, road } = this;
    const isBought = gd.newTouziData.isBuy(road?.id ?? 0);
    return {
      key: card?.id ?? 0,
      title: card?.name2 ?? '',
      reward: '',
      price: money(card?.rechargeId ?? 0, card?.rmb),
      bought: Number(isBought),
      left: isBought ? 0 : 1,
      activity: road ?? this.row,
    };
  }

  /**
   * Builds the free claim and the paid one. A reward already drawn wins over the value, then the
   * goal decides: at value 20, undrawn steps with goals 10 and 20 are ready and one with goal 30
   * is ahead.
   */
  private claimsOf({ id, goalsCount, text, reward, extraReward }: Step): [Claim, Claim] {
    const roadId = this.road?.id ?? 0;
    const value = gd.newTouziData.getXiuXingValue(roadId);
    const { key1, key2 } = gd.newTouziData.getIsDrawReward(id);
    const claimOf = (place: number, isPaid: boolean): Claim => ({
      word: value >= goalsCount ? '领取奖励' : '前往收集',
      key: `road ${id} ${isPaid}`,
      reward: isPaid ? extraReward : reward,
      title: text || `祝福值达到${goalsCount}`,
      state: place >= 0 ? 'claimed' : value >= goalsCount ? 'ready' : 'ahead',
      now: value,
      target: goalsCount,
      claim: () => ActivityModel.ins().send296(id, isPaid),
      go: () => this.gather(),
    });
    const paid = claimOf(key2, true);
    // Until the card is bought, the paid claim is closed whatever the value, and its button places
    // the order instead of claiming.
    if (gd.newTouziData.isBuy(roadId)) return [claimOf(key1, false), paid];
    const offer = this.offerOf();
    return [
      claimOf(key1, false),
      { ...paid, state: 'closed', word: '升级领取', go: () => this.orders.place(offer) },
    ];
  }

  private get steps(): [Claim, Claim][] {
    const steps = rowsWith(cm.xiuxingroad, 'activityId', this.road?.id ?? 0);
    return steps.toSorted((a, b) => a.index - b.index).map((step) => this.claimsOf(step));
  }

  protected override draw(): void {
    const { road, card, steps } = this;
    this.grp_road.visible = !!road;
    if (!road) return;
    this.queue.follow(steps.flat());
    this.txt_time.until(road);
    this.txt_desc.textFlow = Html.toEle(card?.description || road.description);
    const value = Html.str(String(gd.newTouziData.getXiuXingValue(road.id)), Html.New101);
    this.txt_value.textFlow = Html.toEle(`当前${road.showType === BY_AGE ? '功勋' : '祝福'}值：${value}`);
    // A step is done only when both claims are taken, so one with its free reward drawn but no
    // card stays among the open steps. Both groups keep the order by index.
    const isDone = (step: [Claim, Claim]) => step.every(({ state }) => state === 'claimed');
    this.list.show([...steps.filter((step) => !isDone(step)), ...steps.filter(isDone)]);
    this.updateHint(this.btn_all, steps.flat().some(isReady));
    this.offer.visible = !!card;
    this.offer.data = this.offerOf();
  }
}
