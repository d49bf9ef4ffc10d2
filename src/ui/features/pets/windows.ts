import type { WindowTable } from '#ui/framework/windowLines';
import { ChongWuEquipJieDing, ChongWuEquipXiLian } from './ChongWuEquipJieDing';
import { ChongWuEquipRecyclePop } from './ChongWuEquipRecyclePop';
import { ChongWuEquipSkillView } from './ChongWuEquipSkillView';
import { ChongWuPop } from './ChongWuPop';
import { CosplayPop2 } from './CosplayPop2';
import { LianYaoHuZhuShouPanel } from './LianYaoHuZhuShouPanel';
import { ShouJuePreviewPop, ShouJueRecyclePop } from './talentPops';

/** The hero's pet and its gear. */
export const windows: WindowTable = {
  294: ShouJueRecyclePop,
  295: ShouJuePreviewPop,
  296: ChongWuPop,
  331: ChongWuEquipSkillView,
  332: ChongWuEquipJieDing,
  333: ChongWuEquipXiLian,
  334: ChongWuEquipRecyclePop,
  555: CosplayPop2,
  556: LianYaoHuZhuShouPanel,
};
