import type { Claim } from '#data/shapes/claims';
import { clock } from '#platform/services/Clock';
import { DOUBLE_TAP } from '#platform/ui/DoubleTap';
import { gd, ncm } from '#registry';
import { Asking } from '../common/Asking';

/** What has been asked for, whichever row shows it by now. */
class Session extends Asking {
  last: { view: object; at: number } | undefined;
  /** Until then a tap may mean what stood there before the claims changed places. */
  settled = 0;
}

/** Who takes one reward after the other rests no longer than this between two of them. */
const RESTS = 1500;
const SETTLING = 400;

/** By the data of a login. */
const sessions = new WeakMap<object, Session>();

function asking(): Session {
  const known = sessions.get(gd.activity);
  if (known) return known;
  const session = new Session();
  sessions.set(gd.activity, session);
  return session;
}

/**
 * A tap on a claim: takes it, once until the server has answered, or goes where the player gets further. The next claim may
 * stand in its place at once: the second half of a double tap leads nowhere.
 */
export function take(claim: Claim, view: object): void {
  const session = asking();
  if (claim.state === 'ready') {
    session.last = { view, at: clock.now };
    session.ask(claim.key, () => claim.claim());
    return;
  }
  const isSecondHalf = session.last?.view === view && clock.now - session.last.at < DOUBLE_TAP;
  if (claim.state === 'claimed' || isSecondHalf || clock.now < session.settled) return;
  if (claim.go) claim.go();
  else if (claim.refusal) ncm.err(claim.refusal);
}

/** Says once that a claim which the player has asked for has been granted. */
export const justTaken = ({ key, state }: Claim): boolean => state === 'claimed' && asking().answered(key);

/** How long the player is still likely to reach for the next reward. */
export const stillTaking = (): number => Math.max(0, (asking().last?.at ?? -RESTS) + RESTS - clock.now);

/** Other claims stand where the player may be tapping: none of them leads him away. */
export const claimsMoved = (): void => void (asking().settled = clock.now + SETTLING);
