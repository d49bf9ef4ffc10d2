import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

const skill = { skillId: varInt, level: varInt };

export const SkillModel = defineModel('SkillModel', 9, {
  requests: {
    8: [],
    // Raises the awakening of a skill.
    10: [f('skillId', varInt), f('steps', varInt)],
  },
  replies: {
    // The learned skills, and one that is new or has changed.
    1: records(skill),
    2: skill,
    // The awakenings.
    9: records({ skill: varInt, lv: varInt }),
  },
});
