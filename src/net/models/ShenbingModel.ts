import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const ShenbingModel = defineModel('ShenbingModel', 89, {
  // 0 asks for the state of the berserk privilege, 2 opens it.
  requests: { 10: [f('op', varInt)] },
  // 1: not opened, 2: opened.
  replies: { 11: varInt },
});
