import { boolean, varInt } from '../fields';

/** A player's membership of the platform. */
export const membership = { level: varInt, isMember: boolean, yearPay: boolean, luxury: boolean };
