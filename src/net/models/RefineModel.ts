/*
 * Declares two replies under 55: a list of slot levels and a single one.
 */
import { defineModel } from '../defineModel';
import { records } from '../fields';
import { levelOfSlot } from '../records/pairs';

export const RefineModel = defineModel('RefineModel', 55, {
  requests: {},
  replies: { 1: records(levelOfSlot), 3: levelOfSlot },
});
