/*
 * Lists the daily rewards of two recharge funds on one shared page. The base class draws the paid
 * text, the active mark and the claims, which its subclasses supply. The growth fund works out a
 * single current day and derives the rest from it, while the login fund takes a state for every
 * day from gd.funds.
 */
import type { Observable } from '#ui/framework/Bindings';
import { type Claim, readyFirst } from '#data/shapes/claims';
import { numberedState } from '#data/shapes/goals';
import { openPay } from '#logic/host/pay';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { onTap } from '#platform/ui/touch';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ActivityPage } from '#ui/activity/ActivityPage';

/** Ends the list of a growth fund. */
const END = -1;

/** A fund that a recharge activates; it gives something for each day. */
abstract class DayFundPage extends skinned(ActivityPage, 'DayFundPageSkin') {
  /**
   * The wide return type lets subclasses name other subjects; both below replace this list with
   * one that has gd.funds.
   */
  protected override subjects = (): readonly Observable[] => [gd.activity, gd.recharge, gd.serv];

  protected abstract readonly paid: string;
  protected abstract readonly isActive: boolean;
  protected abstract claims(): Claim[];

  protected override myCreated(): void {
    super.myCreated();
    onTap(this.btn_pay, () => openPay());
  }

  protected override draw(): void {
    this.txt_paid.text = this.paid;
    this.img_active.visible = this.isActive;
    // The button to pay and the active mark are never shown together.
    this.btn_pay.visible = !this.isActive;
    this.list.show(readyFirst(this.claims()));
  }
}

/** Its days are claimed one after another, round by round. */
export class GrowthFundPage extends DayFundPage {
  static readonly showTypes = [173];
  protected override subjects = () => [gd.funds, gd.recharge, gd.serv];

  /**
   * Without data from the server everything counts as zero or empty, which the rest reads as not
   * activated.
   */
  private get fund() {
    const {
      cfgId = 0,
      rewardList = [],
      roundDay = 0,
      rechargeCount = 0,
    } = gd.funds.getCZJiJinData(this.row.id) ?? {};
    return { cfgId, rewardList, roundDay, rechargeCount };
  }

  /** The day that comes next, and how it stands. */
  private get current(): { id: number; state: Claim['state'] } {
    const { cfgId, rewardList, roundDay } = this.fund;
    // The end marker is dropped here, so looking up its day gives undefined just like an id past
    // the table.
    const rows = (cm.activityCZJiJin[this.row.id] ?? []).filter(({ group }) => group !== END);
    const day = (id: number) => rows.find((row) => row.id === id)?.day;
    // Nothing has begun yet: the first row stands as the day to come.
    if (cfgId === 0) return { id: rows[0]?.id ?? 0, state: 'ahead' };
    if (rewardList.includes(cfgId)) {
      // Moves on only if a next day exists and roundDay no longer equals the claimed day. With day
      // 2 claimed, roundDay 2 stays on it and roundDay 1 leads to the next round.
      const goesOn = day(cfgId + 1) !== undefined && roundDay !== day(cfgId);
      return goesOn ? { id: cfgId + 1, state: 'ahead' } : { id: cfgId, state: 'claimed' };
    }
    const wanted = day(cfgId);
    // cfgId points at the end marker or beyond, so the day before it was the last and is claimed.
    if (wanted === undefined) return { id: cfgId - 1, state: 'claimed' };
    return { id: cfgId, state: roundDay >= wanted ? 'ready' : 'ahead' };
  }

  protected override get paid(): string {
    const rows = cm.activityCZJiJin[this.row.id] ?? [];
    const { id, state } = this.current;
    const [last, next] = [id, id + 1].map((each) => rows.find((row) => row.id === each));
    // The new round is announced only while the last day of a round is claimed and a row of
    // another group follows that isn't the end marker.
    const isBetween = state === 'claimed' && !!next && next.group !== END && next.group !== last?.group;
    return `已充值：${this.fund.rechargeCount}元${isBetween ? '　明天新一轮' : ''}`;
  }

  protected override get isActive(): boolean {
    return this.fund.roundDay > 0 || this.current.state !== 'ahead';
  }

  protected override claims(): Claim[] {
    const { current, isActive } = this;
    const { roundDay } = this.fund;
    // Who has claimed today's day waits for the one behind it.
    const next = current.state === 'claimed' ? current.id + 1 : current.id;
    const rows = cm.activityCZJiJin[this.row.id] ?? [];
    // Only the round of the current day is listed, so the list changes as soon as current moves
    // into the next group.
    const round = rows.find(({ id }) => id === current.id)?.group;
    return rows
      .filter(({ group }) => group === round && group !== END)
      .map(({ id, day, reward }) => {
        // Days are claimed in order of id, so every id below the current one counts as claimed
        // without a look at rewardList.
        const state = id < current.id ? 'claimed' : id === current.id ? current.state : 'ahead';
        const isNext = id === next && roundDay > 0;
        const word = isNext
          ? '明天可领取'
          : isActive
            ? day <= roundDay
              ? '领取'
              : '请先领取前一天奖励'
            : '未激活';
        return {
          key: `growth fund ${this.row.id} ${id}`,
          reward,
          title: `第${day}天`,
          state,
          word: state === 'ahead' ? word : undefined,
          claim: () => ActivityModel.ins().send188(this.row.id, id),
          refusal: isActive && !isNext && day <= roundDay ? '请按顺序领取' : undefined,
        };
      });
  }
}

/** It counts the days on which the hero came. */
export class LoginFundPage extends DayFundPage {
  static readonly showTypes = [174];
  protected override subjects = () => [gd.funds, gd.recharge, gd.serv];

  protected override get paid(): string {
    // The total is kept in hundredths, so 600 reads as 6元.
    return `今日充值：${gd.recharge.dayTotalRecharge / 100}元`;
  }

  protected override get isActive(): boolean {
    // One day that is claimed or ready is enough to count as active.
    return this.claims().some(({ state }) => state !== 'ahead');
  }

  protected override claims(): Claim[] {
    const rows = rowsWith(cm.ActJijinDic, 'activityId', this.row.id);
    return readyFirst(
      rows.map(({ id, activityId, day, reward }) => ({
        key: `login fund ${id}`,
        reward,
        title: `登录第${day}天`,
        state: numberedState(gd.funds.getOneState(id, activityId)),
        claim: () => ActivityModel.ins().send197(activityId, id),
      })),
    );
  }
}
