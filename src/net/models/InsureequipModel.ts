import { defineModel, f } from '../defineModel';
import { boolean, list, long } from '../fields';

export const InsureequipModel = defineModel('InsureequipModel', 19, {
  requests: {
    1: [f('lid', long)],
    // Gives the insurance up.
    3: [f('lid', long)],
  },
  replies: {
    // The insured pieces; 4: one that is so now, or no more.
    2: list(long),
    4: { lid: long, insured: boolean },
  },
});
