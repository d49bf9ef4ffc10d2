import { defineModel } from '../defineModel';
import { nothing, varInt } from '../fields';

/** The cross-server event that is entered through an NPC, with its daily stamina. */
export const CrossyijiModel = defineModel('CrossyijiModel', 216, {
  requests: {
    1: [],
    3: [],
    4: [],
  },
  journeys: [1],
  replies: {
    2: nothing,
    5: varInt,
  },
});
