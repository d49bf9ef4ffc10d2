import type { RowOf } from '#config/tables';
import { daysAhead } from '#logic/activities/running';
import { toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';

/**
 * Where days with a recharge count, a day counts once: who has paid enough today goes on tomorrow. Nobody is sent to pay
 * for what the days that are left can't bring any more.
 */
export function untilTomorrow(claim: Claim, { id, goal, type }: RowOf<'activitygoals'>[number]): Claim {
  const row = cm.activitys[id];
  if (claim.state !== 'ahead' || !row) return claim;
  const isCounted = gd.recharge.dayTotalRecharge >= toNumber(row.param);
  const missing = goal - (gd.activity.getActivityBean(id, goal, type)?.now ?? 0);
  if (missing > daysAhead(row) + Number(!isCounted)) {
    return { ...claim, go: undefined, word: '天数不够', refusal: '剩下的天数不够，这份领不到了' };
  }
  if (!isCounted || !claim.go) return claim;
  return { ...claim, go: undefined, word: '明日继续', refusal: '今天已经充够了，明天再充可领下一份' };
}
