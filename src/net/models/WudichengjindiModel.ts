import { defineModel } from '../defineModel';
import { varInt } from '../fields';

/** The forbidden-land event. */
export const WudichengjindiModel = defineModel('WudichengjindiModel', 255, {
  requests: {
    1: [],
  },
  journeys: [1],
  replies: {
    2: { bossCount: varInt, monsterCount: varInt },
  },
});
