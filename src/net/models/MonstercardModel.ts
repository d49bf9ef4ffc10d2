/*
 * Declares three requests and four replies under 210; both directions share one run of numbers, 1
 * to 7, with none used twice.
 */
import { defineModel, f } from '../defineModel';
import { boolean, list, records, varInt } from '../fields';
import { keyValue } from '../records/pairs';

/**
 * Replies 5 and 6 share this shape, so a change here alters both.
 */
const result = { success: boolean, cid: varInt };

/** The monster card codex. */
export const MonstercardModel = defineModel('MonstercardModel', 210, {
  requests: {
    1: [],
    2: [f('cardId', varInt), f('flag', boolean)],
    3: [f('value', varInt)],
  },
  replies: {
    4: {
      unlockedHandbookCids: list(varInt),
      requiredRewardCids: list(varInt),
      monsterCardProgress: records(keyValue),
    },
    5: result,
    6: result,
    7: keyValue,
  },
});
