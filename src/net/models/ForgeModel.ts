/*
 * Declares no requests, only two replies that are each a bare number.
 */
import { defineModel } from '../defineModel';
import { varInt } from '../fields';

export const ForgeModel = defineModel('ForgeModel', 119, { requests: {}, replies: { 2: varInt, 4: varInt } });
