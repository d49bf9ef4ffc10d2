import type { WindowTable } from '#ui/framework/windowLines';
import { LianTiGodwarPop } from './LianTiGodwarPop';
import { LianTiShenJiPop } from './LianTiShenJiPop';
import { ZhuanShengNewPop } from './ZhuanShengNewPop';
import { ZhuanShengPop } from './ZhuanShengPop';

/** Lives beyond the ordinary level: rebirth, body refining, dragon souls. */
export const windows: WindowTable = {
  300: ZhuanShengNewPop,
  397: LianTiShenJiPop,
  503: LianTiGodwarPop,
  3570: ZhuanShengPop,
};
