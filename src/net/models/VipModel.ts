import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const VipModel = defineModel('VipModel', 5, {
  requests: {
    // 1 clears the sin value, 2 is the second offer.
    69: [f('option', varInt)],
  },
  replies: {},
});
