/*
 * Declares a single request, number 1 under 20, and no replies.
 */
import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const NpcModel = defineModel('NpcModel', 20, {
  requests: {
    // Summons a boss.
    1: [f('bossRowId', varInt)],
  },
  replies: {},
});
