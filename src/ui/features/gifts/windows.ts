import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityCommonGift } from './ActivityCommonGift';
import { ActivitySevenDayLuxury } from './ActivitySevenDayLuxury';
import { EveryDayTargetPop } from './EveryDayTargetPop';
import { FirstRechargePop } from './FirstRechargePop';
import { QiRiFengShenPop } from './QiRiFengShenPop';
import { StartGiftRewardPop } from './StartGiftRewardPop';
import { TiYanKaPop } from './TiYanKaPop';
import { YaoqianshuPop } from './YaoqianshuPop';
import { YaoqianshuRewardDialog } from './YaoqianshuRewardDialog';

/** What every day brings, and gifts. */
export const windows: WindowTable = {
  550: FirstRechargePop,
  598: EveryDayTargetPop,
  610: QiRiFengShenPop,
  614: ActivitySevenDayLuxury,
  745: YaoqianshuPop,
  746: YaoqianshuRewardDialog,
  755: TiYanKaPop,
  758: TiYanKaPop,
  3426: StartGiftRewardPop,
  3502: ActivityCommonGift,
};
