import type { WindowTable } from '#ui/framework/windowLines';
import { CuitiDanYaoPop } from './CuitiDanYaoPop';
import { CuitiPop } from './CuitiPop';
import { FourInheritPop } from './FourInheritPop';
import { GMChangeCareer } from './GMChangeCareer';
import { LianTiPop, ShenMoPop } from './LianTiPop';

/** What the hero's own body is made of. */
export const windows: WindowTable = {
  388: CuitiPop,
  389: CuitiDanYaoPop,
  398: LianTiPop,
  451: FourInheritPop,
  3451: ShenMoPop,
  3454: GMChangeCareer,
};
