import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';
import { hurtRank, unionHurtRank } from '../records/ranks';

const ranking = { unionRankList: records(unionHurtRank), playerRankList: records(hurtRank) };

/** The guild boss trial. */
export const GradbossModel = defineModel('GradbossModel', 157, {
  requests: { 1: [] },
  journeys: [1],
  replies: {
    2: ranking,
    // The result; 6: seconds until the next boss.
    5: ranking,
    6: varInt,
    // Seconds since the trial began.
    8: { continueTime: varInt, boss1dieTime: varInt, boss2dieTime: varInt, boss3dieTime: varInt },
  },
});
