import type { WindowTable } from '#ui/framework/windowLines';
import { ZuoQiPop } from './ZuoQiPop';
import { ZuoQiTongLingZhiLiPop } from './ZuoQiTongLingZhiLiPop';

/** The hero's mount. */
export const windows: WindowTable = {
  596: ZuoQiPop,
  643: ZuoQiTongLingZhiLiPop,
};
