import type { Claim } from '#data/shapes/claims';
import { gd } from '#registry';
import { Asking } from '../common/Asking';

/** What has been asked for, whichever row shows it by now: by the data of a login. */
const sessions = new WeakMap<object, Asking>();

function asking(): Asking {
  const known = sessions.get(gd.activity);
  if (known) return known;
  const session = new Asking();
  sessions.set(gd.activity, session);
  return session;
}

const standing = ({ state, title, now, word }: Claim): string => [state, title, now, word].join();

/** A tap on a claim: takes it, once until the server has answered, or goes where the player gets further. */
export function take(claim: Claim): void {
  if (claim.state === 'ready') asking().ask(claim.key, () => claim.claim(), standing(claim));
  else if (claim.state !== 'claimed') claim.go?.();
}

/** Says once that a claim which the player has asked for has been granted. */
export const justTaken = ({ key, state }: Claim): boolean => state === 'claimed' && asking().answered(key);
