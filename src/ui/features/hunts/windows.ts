import type { WindowTable } from '#ui/framework/windowLines';
import { BeadRewardsPop } from './beads';
import { BargainDrawPop } from './BargainDrawPop';
import { DailyHuntPop } from './DailyHuntPop';
import { DailySpecialsPop } from './DailySpecialsPop';
import { HuntExchangePop } from './HuntExchangePop';
import { HuntOddsPop } from './HuntOddsPop';
import { HuntRecyclePop } from './HuntRecyclePop';
import { HuntWarehousePop } from './HuntWarehousePop';
import { LuckyNumbersPop } from './LuckyNumbersPop';
import { TowerWheelPop } from './TowerWheelPop';
import { WishLogPop } from './WishLogPop';

/** Draws with a window of their own, and what belongs to hunts: their warehouse, its exchange, the odds. */
export const windows: WindowTable = {
  391: LuckyNumbersPop,
  401: DailySpecialsPop,
  407: BargainDrawPop,
  584: HuntWarehousePop,
  592: DailyHuntPop,
  594: HuntExchangePop,
  632: HuntOddsPop,
  789: HuntRecyclePop,
  848: WishLogPop,
  867: BeadRewardsPop,
  3480: TowerWheelPop,
};
