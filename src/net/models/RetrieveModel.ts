import { defineModel } from '../defineModel';
import { records } from '../fields';
import { keyValue } from '../records/pairs';

/** Missed rewards that can be had back: how many, by kind. */
export const RetrieveModel = defineModel('RetrieveModel', 109, {
  requests: {},
  replies: { 1: records(keyValue), 3: keyValue },
});
