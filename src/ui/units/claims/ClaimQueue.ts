import { type Claim, isReady } from '#data/shapes/claims';
import { ncm } from '#registry';

/**
 * Takes all that is ready, one after the other: the next when the server has answered the last one. The page calls
 * `follow` with its claims at every draw; when it goes, or the server refuses, the queue rests.
 */
export class ClaimQueue {
  private running = false;
  private asked = '';

  start(claims: readonly Claim[]): void {
    this.running = true;
    this.asked = '';
    if (!claims.some(isReady)) ncm.err('没有可以领取的奖励');
    this.follow(claims);
  }

  follow(claims: readonly Claim[]): void {
    if (!this.running) return;
    const next = claims.find(isReady);
    this.running = !!next;
    const standing = [next?.key, next?.now, next?.title].join();
    // News of something else is no answer.
    if (!next || standing === this.asked) return;
    this.asked = standing;
    next.claim();
  }
}
