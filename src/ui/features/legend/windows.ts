import type { WindowTable } from '#ui/framework/windowLines';
import { XiakePop, XiakeReward } from './XiakePop';

/** The hero legend. */
export const windows: WindowTable = {
  239: XiakePop,
  240: XiakeReward,
};
