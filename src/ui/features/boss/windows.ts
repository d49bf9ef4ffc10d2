import type { WindowTable } from '#ui/framework/windowLines';
import { BossChallengePop } from './BossChallengePop';
import { BossPop } from './BossPop';
import { BossShouLingPop, BossZhizunPop, PersonalBossPop } from './popups';

/** Bosses to look up, and the ways to them. */
export const windows: WindowTable = {
  509: BossPop,
  549: BossChallengePop,
  3401: BossZhizunPop,
  3402: BossShouLingPop,
  3403: PersonalBossPop,
};
