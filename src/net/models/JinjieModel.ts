import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** Skill advancement: profession, points and learned skills. */
export const JinjieModel = defineModel('JinjieModel', 283, {
  requests: {
    1: [],
    3: [f('skillId', varInt)],
    4: [f('type', varInt)],
    5: [f('choice', varInt)],
  },
  replies: {
    2: { type: varInt, point: varInt, leanSkill: list(varInt), restCount: varInt },
  },
});
