/*
 * Shows one card for each running activity among this one and its companions. Each draw maps the
 * rows through cardClaim, which picks a goal by the kind of activity and dresses it with words,
 * and adds the name that MergedGiftCard prints. The recharge card depends on the time of its last
 * reward, so that is asked for on opening and after news.
 */
import type { RowOf } from '#config/tables';
import { goalClaim } from '#data/activity/goalClaims';
import { type Claim, isReady } from '#data/shapes/claims';
import { type ActivityRow, isRunning, withCompanions } from '#logic/activities/running';
import { present } from '#logic/lists';
import { openPay } from '#logic/host/pay';
import { ActivityModel } from '#net/models/ActivityModel';
import { skinned } from '#platform/ui/skin/skinned';
import { cm, gd } from '#registry';
import { ClaimView } from '#ui/units/claims/ClaimView';
import { ActivityPage } from '#ui/activity/ActivityPage';
import { dailyGoal } from '#ui/activity/dailyGoal';

type Goal = RowOf<'activitygoals'>[number];

const Card = { RECHARGE: 2, CASTLE: 23, LOGIN: 19824 } as const;
/** News of goals and of recharges. */
const NEWS = [136, 154];

/** What can be taken, else the day that was reached last. */
function loginGoal(goals: readonly Goal[]): Goal | undefined {
  const claims = goals.map(goalClaim);
  const day = Math.max(0, ...claims.map(({ now = 0 }) => now));
  // A failed search gives -1, which finds no goal and lets the next choice step in. With nothing
  // ready and progress 2, goals[1] is shown.
  return goals[claims.findIndex(isReady)] ?? goals[day - 1] ?? goals[0];
}

function cardClaim(row: ActivityRow): Claim {
  const { id, showType, param } = row;
  const goals = cm.activitygoals[id] ?? [];
  // A complete claim that does nothing when taken, for cards that have no goal behind them.
  const blank = { key: `merged ${id}`, reward: '', title: '', state: 'closed', claim() {} } as const;
  // Settled before a goal is looked for, because this reward comes from param.
  if (showType === Card.CASTLE)
    return { ...blank, reward: param, title: '第一次占领王城奖励', word: '攻城领取' };
  const goal = showType === Card.LOGIN ? loginGoal(goals) : dailyGoal(id, goals);
  if (!goal) return { ...blank, title: '更多热闹，陆续就到', word: '敬请期待' };
  const claim = goalClaim(goal);
  const isLogin = showType === Card.LOGIN;
  // Only a goal still ahead gets new words; a ready or claimed one keeps its own.
  const word = claim.state === 'ahead' ? (isLogin ? '暂未达成' : '前往充值') : claim.word;
  if (isLogin) return { ...claim, title: '每日登录免费领取', word };
  return { ...claim, title: '每日充值任意金额领取', word, go: openPay };
}

class MergedGiftCard extends skinned(ClaimView, 'MergedGiftCardSkin') {
  protected override dataChanged(): void {
    super.dataChanged();
    this.txt_name.text = (this.data as Claim & { name: string }).name;
  }
}

/** What merged servers give: for coming, for recharges, and to who takes the castle. */
export class MergedGiftsPage extends skinned(ActivityPage, 'MergedGiftsPageSkin') {
  static readonly showTypes = [5001];
  protected override subjects = () => [gd.activity, gd.recharge, gd.serv];

  private get rows(): ActivityRow[] {
    // Ids without a row are dropped first, so isRunning gets only real rows.
    return present(withCompanions(this.row.id).map((id) => cm.activitys[id])).filter(isRunning);
  }

  protected override myCreated(): void {
    super.myCreated();
    this.list.itemRenderer = MergedGiftCard;
  }

  override refr(): void {
    super.refr();
    this.askTimes();
  }

  override update(id: number): void {
    if (NEWS.includes(id)) this.askTimes();
  }

  /** When the last reward for recharges was taken. */
  private askTimes(): void {
    for (const { id, showType } of this.rows) if (showType === Card.RECHARGE) ActivityModel.ins().send233(id);
  }

  protected override draw(): void {
    this.list.show(this.rows.map((row) => ({ ...cardClaim(row), name: row.name })));
  }
}
