import { defineModel, f } from '../defineModel';
import { boolean, list, records, varInt } from '../fields';

/** Boss bounties, boss lists, live counts and revival times. */
export const XuanshangModel = defineModel('XuanshangModel', 108, {
  requests: {
    2: [f('type', varInt)],
    3: [f('bossType', varInt)],
    6: [],
    8: [f('bossType', varInt), f('pinned', boolean)],
    13: [f('kind', varInt)],
  },
  replies: {
    1: records({ type: varInt, killInfoList: list(varInt), hasDraw: boolean }),
    4: {
      countList: records({ mapId: varInt, count: varInt, sumCount: varInt, isAlive: varInt }),
      type: varInt,
    },
    5: records({ mapId: varInt, bossInfo: records({ monsterId: varInt, reliveTime: varInt }) }),
    7: records({ totalCount: varInt, liveCount: varInt, type: varInt }),
    9: list(varInt),
    11: { hasMonster: varInt, x: varInt, y: varInt },
    12: { countList: records({ mapId: varInt, monsterId: varInt, count: varInt }), type: varInt },
  },
});
