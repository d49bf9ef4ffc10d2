/*
 * Three pages that turn login goals, and on two of them recharge goals, into claims for their
 * views. LoginDaysPage shows all days as tabs and remembers the goal states, so that it moves the
 * choice only when they change. LoginDayPage boils its goals down to one claim, with the extra
 * reward following the first. LoginGiftPage gathers three linked activities, and asks for times of
 * the last two on opening and again on news, since their goals are picked by dailyGoal.
 */
import type { RowOf } from '#config/tables';
import { extraClaim, goalClaim } from '#data/activity/goalClaims';
import { type Claim, isReady } from '#data/shapes/claims';
import { type ActivityRow, withCompanions } from '#logic/activities/running';
import { Html } from '#logic/Html';
import { follow } from '#logic/links';
import { openPay } from '#logic/host/pay';
import { toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { type Choice, ChoiceTab } from '#ui/units/common/ChoiceTabs';
import { rewardCells } from '#ui/units/rewardCells';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { dailyGoal } from '#ui/activity/dailyGoal';
import { lasting } from '#ui/activity/lasting';

type Goal = RowOf<'activitygoals'>[number];

const goalsOf = ({ id }: ActivityRow): readonly Goal[] => cm.activitygoals[id] ?? [];

class DayTab extends skinned(ChoiceTab, 'LoginDaySkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    const { claim } = this.data as Choice & { claim: Claim };
    // The tab has room for one cell, so just the first reward shows, or nothing if there is none.
    this.item.data = rewardCells(claim.reward)[0] ?? null;
    this.img_ylq.visible = claim.state === 'claimed';
  }
}

/** Rewards for coming on so many days: a cell for each day, and what the chosen one brings. */
export class LoginDaysPage extends skinned(ActivityPage, 'LoginDaysPageSkin') {
  static readonly showTypes = [19824];
  /** What was known of the goals at the last draw: a new day or reward leads on. */
  private known = '';

  protected override myCreated(): void {
    super.myCreated();
    this.days.itemRenderer = DayTab;
    // A tap leaves the goal states as they were, so draw keeps the tapped day instead of moving
    // on.
    this.days.onChoose(() => this.draw());
  }

  protected override draw(): void {
    const goals = goalsOf(this.row);
    const claims = goals.map(goalClaim);
    const known = claims.map(({ state }) => state).join();
    const beans = goals.map(({ id, goal, type }) => gd.activity.getActivityBean(id, goal, type));
    if (known !== this.known) {
      // Leads to the first goal with a bean whose rewardState is not 2, else to the last one with
      // a bean. States 2, 2, 1, 0 choose index 2, and so do 2, 2, 2. Without beans the result is
      // -1, which finds no claim and hides the day.
      const next = beans.findIndex((bean) => !!bean && bean.rewardState !== 2);
      this.days.chosen = next < 0 ? beans.findLastIndex((bean) => !!bean) : next;
    }
    this.known = known;
    // The key must be the position in the list, because the chosen key is used below as an index
    // into both claims and goals.
    this.days.show(
      claims.map((claim, key) => ({
        key,
        name: `第${goals[key]?.index || key + 1}天`,
        dot: isReady(claim),
        claim,
      })),
    );
    const chosen = claims[this.days.chosen ?? 0];
    this.day.visible = !!chosen;
    this.day.data = chosen
      ? {
          ...chosen,
          title: `第${goals[this.days.chosen ?? 0]?.index}天奖励`,
          target: undefined,
          go: undefined,
        }
      : null;
  }
}

/** The reward of today's login, and a second one for who recharges. */
export class LoginDayPage extends skinned(ActivityPage, 'LoginDayPageSkin') {
  static readonly showTypes = [41001, 41011];

  protected override tellOf(row: ActivityRow): void {
    super.tellOf(lasting(row));
  }

  /** What can be taken, with the second rewards after the first; else the day that was come to. */
  private get goal(): Goal | undefined {
    const goals = goalsOf(this.row);
    // The highest progress of the goals gives the day: 3 leads to goals[2]. With 0, or a day past
    // the end, the index finds nothing and the getter falls back to the first goal.
    const day = Math.max(0, ...goals.map((goal) => goalClaim(goal).now ?? 0));
    return (
      goals.find((goal) => isReady(goalClaim(goal))) ??
      goals.find((goal) => goal.extraReward && isReady(extraClaim(goal))) ??
      goals[day - 1] ??
      goals[0]
    );
  }

  private get claim(): Claim | undefined {
    const { goal } = this;
    if (!goal) return undefined;
    const first = { ...goalClaim(goal), target: undefined, title: `第${goal.index || goal.goal}天` };
    // The second reward stays out of sight until the first is claimed, and a goal without one
    // keeps showing the claimed first.
    if (first.state !== 'claimed' || !goal.extraReward) return first;
    const second = extraClaim(goal);
    const title = '充值再领一份';
    // While the recharge is still due, the button leads to payment; in other states the claim
    // keeps its own word and action.
    return second.state === 'ahead'
      ? { ...second, title, target: undefined, word: '再次领奖', go: openPay }
      : { ...second, title, target: undefined };
  }

  protected override draw(): void {
    const { claim } = this;
    this.day.visible = !!claim;
    this.day.data = claim ?? null;
  }
}

/** News of goals and of recharges, and of merit. */
const NEWS = [136, 137, 154];
const MERIT = 725;

/** Three gifts on one page: for coming, for recharging, and for merit. */
export class LoginGiftPage extends skinned(ActivityPage, 'LoginGiftPageSkin') {
  static readonly showTypes = [21001];
  protected override subjects = () => [gd.activity, gd.races, gd.recharge];

  private get rows(): readonly [ActivityRow?, ActivityRow?, ActivityRow?] {
    // Position decides the role: login, recharge, merit. A companion that is not there becomes id
    // 0, and callers must expect an undefined row.
    const [login = 0, recharge = 0, merit = 0] = withCompanions(this.row.id);
    return [cm.activitys[login], cm.activitys[recharge], cm.activitys[merit]];
  }

  override refr(): void {
    super.refr();
    this.askTimes();
  }

  override update(id: number, news?: unknown): void {
    const merit = this.rows[2]?.id;
    // Goal and recharge news asks for both times again; merit news asks for one, and only if it
    // names this page's merit activity.
    if (NEWS.includes(id)) this.askTimes();
    else if (id === MERIT && merit && (news as { activityId?: number } | undefined)?.activityId === merit) {
      ActivityModel.ins().send233(merit);
    }
  }

  /** When the last reward of either was taken: the next goal comes on the day after. */
  private askTimes(): void {
    const [, recharge, merit] = this.rows;
    // Both activities must be there, or neither time is asked for.
    if (!recharge || !merit) return;
    ActivityModel.ins().send233(recharge.id);
    ActivityModel.ins().send233(merit.id);
  }

  protected override draw(): void {
    const [login, recharge, merit] = this.rows;
    const days = login ? goalsOf(login) : [];
    // A day that can be taken comes first, then the latest one claimed, then the first day. With
    // two days claimed and the third ahead, the second stays in view.
    const day =
      days.find((goal) => isReady(goalClaim(goal))) ??
      days.findLast((goal) => goalClaim(goal).state === 'claimed') ??
      days[0];
    const paid = recharge && dailyGoal(recharge.id, goalsOf(recharge));
    const earned = merit && dailyGoal(merit.id, goalsOf(merit));
    this.gift0.data = day
      ? { ...goalClaim(day), title: `登录第${day.index || day.goal}天`, target: undefined }
      : null;
    this.gift1.data = paid ? { ...goalClaim(paid), target: undefined, go: openPay } : null;
    // Without a merit goal the third gift is emptied, since the title below needs both the goal
    // and the row.
    if (!earned || !merit) return void (this.gift2.data = null);
    const claim = goalClaim(earned);
    // The merit needed stands in the activity's param: with 30 reached and a param of 100 the
    // title ends in 30/100.
    const needed = toNumber(merit.param);
    const title = Html.escape(`功勋值:${claim.now ?? 0}/${needed}`);
    this.gift2.data = { ...claim, title, target: undefined, go: () => follow(merit.link) };
  }
}
