/*
 * Declares two requests without fields and one reply of two numbers.
 */
import { defineModel } from '../defineModel';
import { varInt } from '../fields';

export const ShenbingchengModel = defineModel('ShenbingchengModel', 282, {
  requests: { 1: [], 2: [] },
  replies: { 3: { privilege: varInt, reward: varInt } },
});
