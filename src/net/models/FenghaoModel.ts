import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

/** Rank titles. */
export const FenghaoModel = defineModel('FenghaoModel', 202, {
  requests: { 3: [f('costOption', varInt)] },
  replies: {
    // The title held; 4: a new one.
    2: varInt,
    4: varInt,
  },
});
