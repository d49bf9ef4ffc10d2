/*
 * Declares one request, a journey that names a `mapId`, and one reply, a countdown.
 */
import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const DreamLandModel = defineModel('DreamLandModel', 170, {
  requests: { 2: [f('mapId', varInt)] },
  journeys: [2],
  replies: {
    // Seconds left.
    1: varInt,
  },
});
