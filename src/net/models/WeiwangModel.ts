import { defineModel, f } from '../defineModel';
import { boolean, varInt } from '../fields';

/** Prestige. */
export const WeiwangModel = defineModel('WeiwangModel', 261, {
  requests: {
    1: [],
    3: [],
    4: [f('flag', boolean)],
  },
  replies: {
    2: { level: varInt, isRequired: boolean, isLevelUp: boolean },
  },
});
