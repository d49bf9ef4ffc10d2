import { openPay } from '#logic/pay';
import { gd } from '#registry';

/** Windows that the review build does not open. */
export const REVIEW_CLOSED = [520, 550, 536, 614, 711, 808, 591, 237];

const RECHARGE_CHECK = 599;

/** Numbers that stand for no window but for something to do. Does it. */
export function hasOwnRule(id: number): boolean {
  if (id !== RECHARGE_CHECK) return false;
  openPay();
  return true;
}

/** Growth windows that must not change a fighter while the kings fight. */
const CLOSED_IN_KINGS_BATTLE = [241, 296, 589];

export const isForbiddenHere = (id: number): boolean =>
  CLOSED_IN_KINGS_BATTLE.includes(id) && gd.honourbattle.isWzzbMap;

/** The own character and another player's share a place: one closes for the other. */
export const closesFor: Readonly<Record<number, number>> = { 501: 609, 609: 501 };
