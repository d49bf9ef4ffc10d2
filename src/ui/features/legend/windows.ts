import type { WindowTable } from '#ui/framework/windowLines';
import { JinJieTaskPop } from './JinJieTaskPop';
import { XiakePop, XiakeReward } from './XiakePop';

/** Events that tasks lead through: the hero legend, and the road of advancement. */
export const windows: WindowTable = {
  239: XiakePop,
  240: XiakeReward,
  560: JinJieTaskPop,
};
