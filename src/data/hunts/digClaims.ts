import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { huntClaim } from './huntClaims';

/** The state of a box that is claimed. */
const CLAIMED = 2;

/** The rewards for a number of digs of an activity. */
export const digClaims = (activityId: number): Claim[] =>
  (cm.activityLongZhu[activityId] ?? [])
    .toSorted((a, b) => a.index - b.index)
    .map(({ id, num, itemid }) => ({
      ...huntClaim({
        key: `digs ${id} ${num}`,
        reward: itemid,
        now: gd.xunbao.activityCount[activityId] ?? 0,
        target: num,
        isClaimed: gd.digs.getBoxState(activityId, num) === CLAIMED,
        claim: () => ActivityModel.ins().send165(id, num),
      }),
      title: `寻宝次数达到${num}次`,
    }));
