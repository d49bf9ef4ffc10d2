import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';

export const CureModel = defineModel('CureModel', 18, {
  requests: {
    1: [],
    // One of the healer's two offers.
    2: [f('option', varInt)],
    // Heals by an item.
    5: [],
  },
  replies: {
    // Seconds until each is possible again: the healer, his second offer, the artifact.
    3: { cureCd: varInt, cureCd2: varInt, bagShenQiCureCd: varInt },
  },
});
