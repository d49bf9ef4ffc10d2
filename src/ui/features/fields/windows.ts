import type { WindowTable } from '#ui/framework/windowLines';
import { DamagePrizes } from './DamagePrizes';
import { EncouragePop } from './EncouragePop';
import { FireMonkeyNotice } from './FireMonkeyNotice';
import { HongHuangBossInfoView } from './HongHuangBossInfoView';
import { InstanceRewardPop, OwnedRewardPop } from './OwnedRewardPop';
import { TrialRanking } from './TrialRanking';

/** Maps that many share. */
export const windows: WindowTable = {
  210: { create: HongHuangBossInfoView, layer: 'hudLayer', esc: false },
  214: { create: HongHuangBossInfoView, layer: 'hudLayer', esc: false },
  696: EncouragePop,
  730: InstanceRewardPop,
  769: DamagePrizes,
  810: TrialRanking,
  811: OwnedRewardPop,
  845: { create: FireMonkeyNotice, layer: 'hudLayer', esc: false },
};
