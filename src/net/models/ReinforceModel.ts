import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';

const slot = { index: varInt, level: varInt };

export const ReinforceModel = defineModel('ReinforceModel', 12, {
  requests: {},
  replies: { 2: { list: records(slot) }, 4: slot },
});
