import type { WindowTable } from '#ui/framework/windowLines';
import { BountyPop } from './BountyPop';
import { ChuMoNewTaskView } from './ChuMoNewTaskView';
import { GuidePop } from './GuidePop';
import { KuafuNotice } from './KuafuNotice';
import { MainTaskPop } from './MainTaskPop';
import { QiYuTaskPop } from './QiYuTaskPop';
import { QiYuTaskPrizeGetPop } from './QiYuTaskPrizeGetPop';
import { ShiMenTaskPop } from './ShiMenTaskPop';

/** The quest book. */
export const windows: WindowTable = {
  301: MainTaskPop,
  344: KuafuNotice,
  435: QiYuTaskPop,
  436: { create: QiYuTaskPrizeGetPop, esc: false },
  453: ShiMenTaskPop,
  595: BountyPop,
  604: GuidePop,
  678: ChuMoNewTaskView,
};
