import { type Claim, isReady } from '#data/shapes/claims';
import { clock } from '#platform/services/Clock';
import { gd, ncm } from '#registry';

/** What the server has not granted by then it has refused. */
const PATIENCE = 3000;

const standingOf = (claim: Claim | undefined): string => [claim?.key, claim?.now, claim?.title].join();

/**
 * Takes all that is ready, one after the other: the next when the server has answered the last one. The page calls
 * `follow` with its claims at every draw, and `finish` when it goes; when the bag is full or the server refuses, the queue rests.
 */
export class ClaimQueue {
  private running = false;
  /** What was asked for last, as it stood then, and until when an answer counts. */
  private asked = '';
  private until = 0;

  start(claims: readonly Claim[]): void {
    // A double tap finds it at work.
    if (this.running && clock.now <= this.until) return;
    this.running = true;
    this.asked = '';
    if (!claims.some(isReady)) ncm.err('当前无奖励可领取');
    this.follow(claims);
  }

  follow(claims: readonly Claim[]): void {
    if (!this.running) return;
    const next = claims.find(isReady);
    const standing = standingOf(next);
    // News of something else is no answer.
    if (standing === this.asked) return;
    const isLate = this.asked !== '' && clock.now > this.until;
    this.running = !!next && !isLate && gd.bag.emptyItemGridCount > 0;
    if (next && !isLate && !this.running) ncm.err('背包已满，请清理背包');
    if (!next || !this.running) return;
    this.asked = standing;
    this.until = clock.now + PATIENCE;
    next.claim();
  }

  /** Nobody follows any more: what is left is asked for at once. */
  finish(claims: readonly Claim[]): void {
    if (!this.running) return;
    this.running = false;
    const left = claims.filter((claim) => isReady(claim) && standingOf(claim) !== this.asked);
    for (const claim of left.slice(0, gd.bag.emptyItemGridCount)) claim.claim();
  }
}
