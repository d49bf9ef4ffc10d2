/*
 * Declares movement messages under 68, with one shape for both requests and one for the three
 * replies.
 */
import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';
import { move } from '../records/scene';

/**
 * `as const` keeps a tuple of exactly three fields; a plain array would lose its length in the
 * type.
 */
const step = [f('x', varInt), f('y', varInt), f('sequence', varInt)] as const;

export const MoveModel = defineModel('MoveModel', 68, {
  requests: { 1: step, 2: step },
  // Walks, runs and turns of entities.
  replies: { 4: move, 5: move, 8: move },
});
