/*
 * Describes replies about holy lands; there are no requests.
 */
import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';

/**
 * Reply 1 lists these, while reply 6 carries a single one.
 */
const land = { duplicateId: varInt, leftCount: varInt, state: varInt };

export const HolyLandModel = defineModel('HolyLandModel', 164, {
  requests: {},
  replies: {
    1: { toDayScore: varInt, rewardCount: varInt, holyLandList: records(land) },
    6: land,
  },
});
