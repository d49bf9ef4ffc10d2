import { gd } from '#registry';
import { open } from './opening';

export const FULL_BOX = 95;
export const OVERFULL_BOX = 100;

/** Tells the player that his mail box is nearly or quite full. */
export function warnOfFullMailBox(): void {
  const { length } = gd.email.emails;
  if (length >= FULL_BOX) open(738, { select: length >= OVERFULL_BOX ? 2 : 1 });
}
