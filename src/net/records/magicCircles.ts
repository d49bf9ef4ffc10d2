import { list, records, varInt } from '../fields';

/** The state of a formation system: its suit, its lines and the rewards taken. */
export const magicCircles = {
  circleSuitConfigId: varInt,
  magicCircleBeanList: records({
    zhuFuTime: varInt,
    baoJi: varInt,
    progress: varInt,
    level: varInt,
    type: varInt,
    rewardList: list(varInt),
  }),
  rewardList: list(varInt),
};
