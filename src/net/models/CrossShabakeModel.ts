import { defineModel, f } from '../defineModel';
import { list, long, nothing, records, string, varInt } from '../fields';

/** The cross-server castle siege. */
export const CrossShabakeModel = defineModel('CrossShabakeModel', 146, {
  requests: {
    1: [f('value', varInt)],
    5: [],
    8: [f('roleId', long), f('deliverId', varInt)],
  },
  journeys: [8],
  replies: {
    2: {
      sid: varInt,
      unionName: string,
      personScoreRank: records({
        roleName: string,
        rid: long,
        count: varInt,
        rank: varInt,
        sid: varInt,
        killCount: varInt,
      }),
      selfScore: varInt,
      killCount: varInt,
      hasReward: list(varInt),
      flagTime: long,
      bossTime: long,
      allKill: varInt,
    },
    3: { sid: varInt, unionId: long, unionName: string, openPalace: varInt },
    4: {
      state: varInt,
      leaderBean: records({
        rid: long,
        position: varInt,
        windId: varInt,
        sex: varInt,
        career: varInt,
        name: string,
        unionName: string,
        fashionTitle: varInt,
        fashionCloth: varInt,
        fashionWeapon: varInt,
        fashionWing: varInt,
        cloth: varInt,
        weapon: varInt,
        douLi: varInt,
        dunPai: varInt,
        head: varInt,
        veil: varInt,
        sid: varInt,
        douLiFashionId: varInt,
      }),
    },
    6: varInt,
    7: { deliverId: varInt, name: string },
    9: nothing,
  },
});
