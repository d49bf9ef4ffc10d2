import type { WindowTable } from '#ui/framework/windowLines';
import { BiQiPrizes } from './BiQiPrizes';
import { BiQiRanking } from './BiQiRanking';
import { DuoQiYuLanPop } from './DuoQiYuLanPop';
import { H5HomeJiuTianNvShen } from './H5HomeJiuTianNvShen';
import { H5HomeJiuTianRankingDialog } from './H5HomeJiuTianRankingDialog';
import { RankCommonDialog } from './RankCommonDialog';
import { SiegePrizes } from './SiegePrizes';
import { Strongholds } from './Strongholds';
import { YulanCommonDialog } from './YulanCommonDialog';

/** Battles of many. */
export const windows: WindowTable = {
  350: DuoQiYuLanPop,
  351: Strongholds,
  616: BiQiPrizes,
  620: BiQiRanking,
  713: SiegePrizes,
  762: RankCommonDialog,
  763: YulanCommonDialog,
  766: H5HomeJiuTianRankingDialog,
  767: { create: H5HomeJiuTianNvShen, layer: 'hudLayer' },
};
