/*
 * Describes one reply, a day count with a list of reward numbers.
 */
import { defineModel } from '../defineModel';
import { list, varInt } from '../fields';

export const LoginGiftModel = defineModel('LoginGiftModel', 2, {
  requests: {},
  replies: { 2: { days: varInt, rewardList: list(varInt) } },
});
