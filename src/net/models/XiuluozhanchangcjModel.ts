import { defineModel, f } from '../defineModel';
import { list, varInt } from '../fields';

/** Battlefield achievements. */
export const XiuluozhanchangcjModel = defineModel('XiuluozhanchangcjModel', 257, {
  requests: {
    1: [],
    3: [f('level', varInt)],
  },
  replies: {
    2: { level: varInt, count: varInt, receiveRec: list(varInt) },
  },
});
