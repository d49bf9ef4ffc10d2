import type { WindowTable } from '#ui/framework/windowLines';
import { ActivityBaoJiHaoLiResult } from './ActivityBaoJiHaoLiResult';
import { ActivityKaiHuangGift } from './ActivityKaiHuangGift';
import { ActivityLimitSur2 } from './ActivityLimitSur2';
import { ActivityDaLuBaoDian, ActivityLimitSur, ActivityQiYunGift } from './continentPops';

/** Packs that have a window of their own. */
export const windows: WindowTable = {
  641: ActivityLimitSur,
  650: ActivityDaLuBaoDian,
  728: ActivityQiYunGift,
  764: ActivityKaiHuangGift,
  895: ActivityBaoJiHaoLiResult,
  3501: ActivityLimitSur2,
};
