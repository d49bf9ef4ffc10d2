import type { WindowTable } from '#ui/framework/windowLines';
import { DamagePrizes } from './DamagePrizes';
import { EncouragePop } from './EncouragePop';
import { HongHuangBossInfoView } from './HongHuangBossInfoView';
import { OwnedRewardPop } from './OwnedRewardPop';

/** Maps that many share. */
export const windows: WindowTable = {
  210: { create: HongHuangBossInfoView, layer: 'hudLayer', esc: false },
  214: { create: HongHuangBossInfoView, layer: 'hudLayer', esc: false },
  696: EncouragePop,
  769: DamagePrizes,
  811: OwnedRewardPop,
};
