import type { Claim } from '#data/shapes/claims';
import type { ActivityRow } from '#logic/activities/running';
import { toNumber } from '#logic/text/joined';
import { gd } from '#registry';

/** Where days with a recharge count, a day counts once: who has paid enough today goes on tomorrow. */
export function untilTomorrow(claim: Claim, { param }: ActivityRow): Claim {
  const isWaiting = claim.state === 'ahead' && gd.recharge.dayTotalRecharge >= toNumber(param);
  if (!isWaiting || !claim.go) return claim;
  return { ...claim, go: undefined, word: '明日继续', refusal: '今天已经充够了，明天再充可领下一份' };
}
