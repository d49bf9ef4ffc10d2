import type { WindowTable } from '#ui/framework/windowLines';
import { CosplayPop } from './CosplayPop';
import { CosplayUpDialog } from './CosplayUpDialog';
import { FengHaoNewPop } from './FengHaoNewPop';
import { FengHaoPop } from './FengHaoPop';
import { DunPaiPop, ShiZhuangPop } from './RankUpPage';
import { ShenZhuangCollectPop } from './ShenZhuangCollectPop';

/** How the hero looks. */
export const windows: WindowTable = {
  313: ShiZhuangPop,
  315: DunPaiPop,
  399: ShenZhuangCollectPop,
  545: CosplayPop,
  557: FengHaoPop,
  558: FengHaoNewPop,
  709: CosplayUpDialog,
};
