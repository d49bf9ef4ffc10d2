/*
 * Declares replies under 83 and no requests, so this table describes what arrives and nothing to
 * send.
 */
import { defineModel } from '../defineModel';
import { boolean, list, long, nothing, records, string, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/**
 * One group with its members. Reply 4 carries a list of these and reply 6 a single one, so both
 * change together.
 */
const team = {
  groupId: long,
  leaderId: long,
  membersInfo: records({ id: long, name: string, career: varInt, level: varInt }),
};

export const NestModel = defineModel('NestModel', 83, {
  requests: {},
  replies: {
    // Scores by instance, joined by "#", and those that were rewarded.
    2: { duplicateId: list(varInt), currentScore: varInt, rewardScore: list(string) },
    4: records(team),
    6: team,
    12: nothing,
    15: nothing,
    16: { success: boolean, score: varInt, rewards: records(itemCount) },
    17: varInt,
    18: records(itemCount),
  },
});
