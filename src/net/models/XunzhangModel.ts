import { defineModel } from '../defineModel';
import { varInt } from '../fields';

/** Battlefield medals. */
export const XunzhangModel = defineModel('XunzhangModel', 256, {
  requests: {
    1: [],
    3: [],
  },
  replies: {
    2: varInt,
  },
});
