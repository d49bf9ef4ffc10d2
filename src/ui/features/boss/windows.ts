import type { WindowTable } from '#ui/framework/windowLines';
import { BossChallengePop } from './BossChallengePop';
import { BossARPGListPop } from './FieldBossPage';
import { FieldBossesPop } from './FieldBossesPop';
import { HuangBangPop } from './HuangBangPop';
import { HandBookPop } from './HandBookPop';
import { BossPop } from './BossPop';
import { BossShouLingPop, BossZhizunPop, PersonalBossPop } from './popups';
import { XiongShouTiaoZhanPop } from './XiongShouTiaoZhanPage';

/** Bosses to look up, and the ways to them. */
export const windows: WindowTable = {
  452: HuangBangPop,
  460: HandBookPop,
  509: BossPop,
  549: BossChallengePop,
  601: XiongShouTiaoZhanPop,
  744: FieldBossesPop,
  854: BossARPGListPop,
  3461: BossZhizunPop,
  3462: BossShouLingPop,
  3463: PersonalBossPop,
};
