/*
 * Describes a red-envelope reply with a success flag and an envelope id.
 */
import { defineModel } from '../defineModel';
import { boolean, ignored, varInt } from '../fields';

export const HongbaoModel = defineModel('HongbaoModel', 63, {
  requests: {},
  replies: { 3: { isSuc: boolean, redEnvelopId: varInt }, ...ignored(1, 4) },
});
