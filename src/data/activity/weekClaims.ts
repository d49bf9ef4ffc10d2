import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import type { ActivityRow } from '#logic/activities/running';
import { Html } from '#logic/Html';
import { entries, toNumber } from '#logic/text/joined';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { goalClaim } from './goalClaims';
import { forRecharge } from './rechargeClaims';
import { untilTomorrow } from './untilTomorrow';

type Goal = RowOf<'activitygoals'>[number];

/** Goals for the recharges of all days together. */
const SUM = 3;
const [ENOUGH, SHORT] = [50, 49];

const goalsOf = ({ id }: ActivityRow, ofSums: boolean): Goal[] =>
  (cm.activitygoals[id] ?? []).filter(({ type }) => (type === SUM) === ofSums);

/** The days of a week of recharges: each asks for as much as the activity's `param` says. */
export function weekClaims(row: ActivityRow): Claim[] {
  const yuan = toNumber(row.param) / 100;
  const colour = gd.recharge.dayTotalRecharge / 100 >= yuan ? ENOUGH : SHORT;
  return goalsOf(row, false).map((goal) => {
    const asksMoney = goal.goalShow.includes('{s}');
    const title = goal.goalShow.replaceAll('{s}', Html.str1(yuan, colour));
    const claim = { ...goalClaim(goal), title, target: undefined };
    if (claim.state !== 'ahead') return claim;
    const ahead = asksMoney
      ? forRecharge(claim)
      : { ...claim, word: '未达成', go: undefined, refusal: '明天登陆即可领取' };
    return untilTomorrow(ahead, goal);
  });
}

/** What such a reward is for this player. */
function prizeOf({ spReward, spConditon, showReward }: Goal): string {
  const rewards = entries(spReward, ';');
  const place = entries(spConditon, ';').findIndex((condition) => checkCondition(condition));
  return rewards[place] ?? rewards.at(-1) ?? showReward;
}

/** The great prizes for the sum of the week. */
export const weekPrizes = (row: ActivityRow): Claim[] =>
  goalsOf(row, true).map((goal) => {
    const claim = goalClaim(goal);
    const yuan = goal.goal / 100;
    const title = goal.goalShow.replaceAll('{s}', String(yuan));
    return forRecharge({
      ...claim,
      reward: prizeOf(goal),
      title,
      now: (claim.now ?? 0) / 100,
      target: yuan,
    });
  });
