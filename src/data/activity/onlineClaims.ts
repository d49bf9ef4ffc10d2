/*
 * Lists the gifts for time online of an activity and turns each into a claim, whose state is
 * worked out afresh from `gd.feasts` on every call.
 */
import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import type { GoalState } from '../shapes/goals';

export type OnlineGift = RowOf<'onlineTime'>;

export const onlineGifts = (activityId: number): readonly OnlineGift[] =>
  rowsWith(cm.onlineTime, 'actType', activityId);

function stateOf({ id, actType, times }: OnlineGift): GoalState {
  // Asked first, because the time online still suffices after the gift was taken.
  if (gd.feasts.onlineTimeInfo[actType]?.rewardCfgIds.includes(id)) return 'claimed';
  // Both sides are seconds: `times` of 600 is ready from 600 on and reads as 10 minutes.
  return gd.feasts.onlineSeconds(actType) >= times ? 'ready' : 'ahead';
}

/** A gift for minutes online. */
export function onlineClaim(gift: OnlineGift): Claim {
  const state = stateOf(gift);
  return {
    key: `online ${gift.id}`,
    reward: gift.reward,
    title: `累计在线${gift.times / 60}分钟`,
    state,
    word: state === 'ahead' ? '暂未达成' : undefined,
    claim: () => ActivityModel.ins().send151(gift.id),
  };
}
