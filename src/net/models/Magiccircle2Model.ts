import { defineModel, f } from '../defineModel';
import { varInt } from '../fields';
import { magicCircles } from '../records/magicCircles';

/** The second formation system, in the form of the first. */
export const Magiccircle2Model = defineModel('Magiccircle2Model', 291, {
  requests: {
    1: [],
    2: [f('type', varInt)],
    4: [f('value', varInt)],
    5: [f('value', varInt)],
  },
  replies: {
    3: magicCircles,
  },
});
