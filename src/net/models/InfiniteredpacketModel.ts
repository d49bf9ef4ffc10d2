import { defineModel, f } from '../defineModel';
import { list, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/** Endless red packets, exchanged for vouchers. */
export const InfiniteredpacketModel = defineModel('InfiniteredpacketModel', 292, {
  requests: {
    1: [],
    2: [f('packetIds', list(varInt))],
  },
  replies: {
    3: {
      recycleCount: varInt,
      rewardCount: varInt,
      rechargeCount: varInt,
      moneyCount: varInt,
      singleCountBeanList: records(keyValue),
    },
  },
});
