/*
 * Declares counts and field bosses for model 162: replies 3 and 4 bring lists, 5 a single boss.
 */
import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';
import { fieldBoss } from '../records/bosses';

export const WorldGardenModel = defineModel('WorldGardenModel', 162, {
  requests: {},
  replies: {
    1: { leftCount: varInt, dayCount: varInt },
    3: records(fieldBoss),
    4: records(fieldBoss),
    5: fieldBoss,
  },
});
