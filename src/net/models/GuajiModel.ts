import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';
import { itemCount } from '../records/pairs';

/** Online idle rewards. */
export const GuajiModel = defineModel('GuajiModel', 277, {
  requests: {
    1: [],
    2: [],
  },
  replies: {
    3: { onlineGuaJiStartTime: varInt, activePoint: varInt, privilegeEndTime: varInt },
    4: records(itemCount),
  },
});
