import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const DeliverModel = defineModel('DeliverModel', 72, {
  requests: {
    1: [f('deliverId', varInt)],
    // Flies to a cell of this map; 5: of any map.
    4: [f('x', varInt), f('y', varInt), f('type', varInt)],
    5: [f('x', varInt), f('y', varInt), f('mapId', varInt)],
  },
  journeys: [1, 5],
  replies: { 2: varInt },
});
