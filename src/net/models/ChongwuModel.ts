import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

/** The pet. */
export const ChongwuModel = defineModel('ChongwuModel', 239, {
  requests: {
    2: [],
    3: [f('petId', varInt)],
    4: [f('petId', varInt)],
    5: [],
  },
  replies: {
    1: varInt,
  },
});
