import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityPop } from './hubs/ActivityPop';
import { OpeningPop } from './hubs/OpeningPop';
import { WelfarePop } from './hubs/WelfarePop';
import { NamingPop } from './naming/NamingPop';
import { NamingRankPop } from './naming/NamingRankPop';
import { FirstDropTip } from './popups/FirstDropTip';
import { MapTicket } from './popups/MapTicket';
import { OrePop } from './popups/OrePop';
import { RedPacketOdds } from './popups/RedPacketOdds';
import { RewardListPop } from './popups/RewardListPop';
import { SoulRingPop } from './popups/SoulRingPop';
import { SquareTip } from './popups/SquareTip';
import { RankPop } from '#ui/units/races/RankPop';
import { RecycleLogPop } from './RecycleLogPop';
import { RoadTasksPop } from './RoadTasksPop';

/** The hubs of activities, and what has a window of its own. */
export const windows: WindowTable = {
  197: { create: MapTicket, layer: 'hudLayer', esc: false },
  322: NamingRankPop,
  323: NamingPop,
  390: WelfarePop,
  470: OpeningPop,
  536: ActivityPop,
  560: RoadTasksPop,
  726: RecycleLogPop,
  569: SoulRingPop,
  622: SoulRingPop,
  736: RankPop,
  753: RankPop,
  771: RedPacketOdds,
  2002: { create: FirstDropTip, layer: 'hudLayer' },
  2003: { create: SquareTip, layer: 'hudLayer' },
  3580: RewardListPop,
  3581: OrePop,
};
