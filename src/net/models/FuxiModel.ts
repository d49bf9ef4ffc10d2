import { defineModel, f } from '../defineModel';
import { records, varInt } from '../fields';

/** The Fuxi sets. */
export const FuxiModel = defineModel('FuxiModel', 289, {
  requests: {
    1: [],
    2: [f('type', varInt)],
  },
  replies: {
    3: records({ type: varInt, level: varInt }),
  },
});
