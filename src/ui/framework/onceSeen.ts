import { clock } from '#platform/services/Clock';

/** Nobody has read a window sooner. */
const UNSEEN = 600;

/**
 * What a button of a window does that comes up by itself, in the middle of whatever the player does: what he presses in the
 * first moments is meant for that.
 */
export function onceSeen(act: () => void): () => void {
  const seenAt = clock.now + UNSEEN;
  return () => {
    if (clock.now >= seenAt) act();
  };
}
