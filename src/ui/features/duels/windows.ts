import type { WindowTable } from '#ui/framework/windowLines';
import { ChooseNewSkillPop } from './ChooseNewSkillPop';
import { XiuLuoAchievementReward } from './XiuLuoAchievement';
import { XiuLuoGiftPop } from './XiuLuoGiftPop';
import { XiuLuoPiPeiPop } from './XiuLuoPiPeiPop';
import { XiuLuoPop } from './XiuLuoPop';
import { XiuLuoRankPop, XiuLuoRewardPop } from './XiuLuoRankPop';
import { XiuLuoReportPop } from './XiuLuoReportPop';
import { XiuLuoResultPop } from './XiuLuoResultPop';

/** The arena between servers. */
export const windows: WindowTable = {
  318: XiuLuoPop,
  580: XiuLuoReportPop,
  581: XiuLuoRankPop,
  582: { create: XiuLuoPiPeiPop, esc: false },
  587: XiuLuoRewardPop,
  588: XiuLuoAchievementReward,
  752: ChooseNewSkillPop,
  3201: { create: XiuLuoResultPop, esc: false },
  3590: XiuLuoGiftPop,
};
