import { defineModel, f } from '../defineModel';
import { boolean, optional, records, varInt } from '../fields';

const level = { level: varInt, isReceivePrize: varInt };

/** The artifact privilege. */
export const FakevipModel = defineModel('FakevipModel', 121, {
  requests: {
    // Activates a tier.
    8: [f('level', varInt)],
    // Takes the reward of the day.
    9: [],
  },
  replies: {
    2: { fakeVipList: records({ ...level, dayReward: varInt }) },
    4: level,
    5: { level: varInt, fakeVipGoalBean: optional({ goalId: varInt, curCount: varInt, isDone: boolean }) },
  },
});
