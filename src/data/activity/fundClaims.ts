import { ActivityModel } from '#net/models/ActivityModel';
import { gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { numberedState, READY_FIRST } from '../shapes/goals';
import type { FundRow } from '../recharge/fundDays';

/** How the days of a fund are counted; `buy` is for who has not bought it. */
export interface FundRule {
  stateOf(row: FundRow): number;
  buy(): void;
}

/** A day of a fund. Before the purchase its button buys. */
export function fundClaim(row: FundRow, isBought: boolean, { stateOf, buy }: FundRule): Claim {
  const claim: Claim = {
    key: `fund ${row.id}`,
    reward: row.reward,
    title: `第${row.limit}天`,
    state: numberedState(stateOf(row), READY_FIRST),
    claim: () => gd.touziData.sendReward(row.id),
  };
  return isBought ? claim : { ...claim, state: 'closed', word: '立即投资', go: buy };
}

/** The prize for who has bought all parts of a fund. */
export const fundPrize = (activityId: number, reward: string): Claim => ({
  key: `fund prize ${activityId}`,
  reward,
  title: '投齐大奖',
  state: numberedState(gd.touziData.getBigRewardState(activityId), READY_FIRST),
  claim: () => ActivityModel.ins().send306(activityId),
});
