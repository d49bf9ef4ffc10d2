import { defineModel } from '../defineModel';
import { records, varInt } from '../fields';

const slot = { index: varInt, level: varInt };

export const RefineModel = defineModel('RefineModel', 55, {
  requests: {},
  replies: { 1: records(slot), 3: slot },
});
