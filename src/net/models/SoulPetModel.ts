/*
 * Declares model 46, which sends nothing and takes one reply, 3.
 */
import { defineModel } from '../defineModel';
import { long, string } from '../fields';

export const SoulPetModel = defineModel('SoulPetModel', 46, {
  requests: {},
  replies: { 3: { lid: long, text: string } },
});
