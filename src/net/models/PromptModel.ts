import { defineModel } from '../defineModel';
import { string } from '../fields';

/** Texts of the server for the player: information, warning, error, alert. */
export const PromptModel = defineModel('PromptModel', 7, {
  requests: {},
  replies: { 1: string, 2: string, 3: string, 4: string },
});
