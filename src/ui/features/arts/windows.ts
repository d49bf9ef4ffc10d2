import type { WindowTable } from '#ui/framework/windowLines';
import { KuangbaoPop } from './KuangbaoPop';
import { LinggenLifeUpPop } from './LinggenLifeUpPop';
import { MenPaiSkillPop } from './SectSkillsPop';
import { XinFa2LevelUpPop } from './XinFa2Panel';
import { ZhulingPop } from './ZhulingPop';

/** Arts and spirit roots. */
export const windows: WindowTable = {
  242: ZhulingPop,
  377: LinggenLifeUpPop,
  381: XinFa2LevelUpPop,
  454: MenPaiSkillPop,
  3533: KuangbaoPop,
};
