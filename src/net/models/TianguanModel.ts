import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';
import { itemCount, keyValue } from '../records/pairs';

/** The heavenly passes of each continent. */
export const TianguanModel = defineModel('TianguanModel', 174, {
  requests: {
    2: [],
    3: [f('dalu', varInt)],
    5: [f('dalu', varInt), f('quick', varInt)],
    7: [f('dalu', varInt), f('boxId', varInt)],
    8: [f('dalu', varInt), f('itemIds', list(varInt))],
  },
  journeys: [3],
  replies: {
    1: records({
      dalu: varInt,
      layer: varInt,
      rewards: records(itemCount),
      layerRewards: records({ rewards: records(itemCount) }),
      rewardReceiveds: list(varInt),
      extBoss: varInt,
      isEnter: varInt,
      boxRound: varInt,
      boxProgress: varInt,
      yuanWangList: list(varInt),
      saoDang: varInt,
      boxReward: list(varInt),
    }),
    4: { dalu: varInt, isEnter: varInt },
    6: records(keyValue),
  },
});
