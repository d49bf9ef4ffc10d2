import { openPay } from '#logic/host/pay';
import type { Claim } from '../shapes/claims';

/** A claim that a recharge brings nearer leads to where money is paid. */
export const forRecharge = (claim: Claim): Claim =>
  claim.state === 'ahead' ? { ...claim, word: '前往充值', go: openPay } : claim;
