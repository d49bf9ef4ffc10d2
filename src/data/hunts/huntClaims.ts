import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { goalState } from '../shapes/goals';

/** A number of hunts, and what it has earned. */
interface Tier {
  key: string;
  reward: string;
  now: number;
  target: number;
  isClaimed: boolean;
  claim(): void;
}

export const huntClaim = ({ isClaimed, ...tier }: Tier): Claim => ({
  ...tier,
  title: `${tier.target}次`,
  state: goalState(tier.now >= tier.target, isClaimed),
});

/** The rewards for a number of hunts of an activity, of which `hunts` are made. */
export function huntClaims(activityId: number, hunts: number): Claim[] {
  const claimed = gd.digs.huntPointRewardMessage[activityId]?.rewardList ?? [];
  const rows = rowsWith(cm.countTreasure, 'activityId', activityId).toSorted((a, b) => a.index - b.index);
  return rows.map(({ id, count, reward }) =>
    huntClaim({
      key: `hunts ${id}`,
      reward,
      now: hunts,
      target: count,
      isClaimed: claimed.includes(id),
      claim: () => ActivityModel.ins().send209(activityId, id),
    }),
  );
}

/** The same for hunts that are counted across servers. */
export function secretHuntClaims(activityId: number): Claim[] {
  const record = gd.draws.miBaoHaoLi;
  const { times: now, reward: claimed } =
    record?.activityId === activityId ? record : { times: 0, reward: [] as readonly number[] };
  return (cm.treasuryCountCfg[activityId] ?? []).map(({ id, times, items }) =>
    huntClaim({
      key: `secret hunts ${activityId} ${id}`,
      reward: items,
      now,
      target: times,
      isClaimed: claimed.includes(id),
      claim: () => ActivityModel.ins().send202(activityId, id),
    }),
  );
}
