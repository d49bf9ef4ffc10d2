import type { WindowTable } from '#ui/framework/windowLines';
import { BossChallengePop } from './BossChallengePop';

/** Bosses to look up, and the ways to them. */
export const windows: WindowTable = {
  549: BossChallengePop,
};
