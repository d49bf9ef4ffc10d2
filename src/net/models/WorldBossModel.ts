/*
 * Declares two boss ranking replies and no requests.
 */
import { defineModel } from '../defineModel';
import { long, records } from '../fields';
import { hurtRank } from '../records/ranks';

/**
 * Replies 1 and 2 share this, so their readers can share code too.
 */
const ranking = { playerRankList: records(hurtRank), selfHurt: long };

export const WorldBossModel = defineModel('WorldBossModel', 209, {
  requests: {},
  replies: { 1: ranking, 2: ranking },
});
