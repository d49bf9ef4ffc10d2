/*
 * Declares two replies under 12; reply 2 wraps its slot levels in a `list` field.
 */
import { defineModel } from '../defineModel';
import { records } from '../fields';
import { levelOfSlot } from '../records/pairs';

export const ReinforceModel = defineModel('ReinforceModel', 12, {
  requests: {},
  replies: { 2: { list: records(levelOfSlot) }, 4: levelOfSlot },
});
