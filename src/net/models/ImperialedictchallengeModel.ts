/*
 * Describes a single task whose state arrives whole in reply 4; the requests name no task, and
 * only 5 has a field.
 */
import { defineModel, f } from '../defineModel';
import { boolean, string, varInt } from '../fields';

/**
 * The numbers skip 1, so they can't be treated as consecutive steps.
 */
export const EdictState = { NONE: 0, RUNNING: 2, DONE: 3 } as const;

/** The imperial-list task: one monster to kill. */
export const ImperialedictchallengeModel = defineModel('ImperialedictchallengeModel', 242, {
  requests: {
    2: [],
    3: [],
    5: [f('doubled', boolean)],
    6: [],
  },
  replies: {
    4: {
      configId: varInt,
      monsterConfigId: varInt,
      state: varInt,
      time: varInt,
      type: varInt,
      killCount: varInt,
      aidCount: varInt,
      refreshCount: varInt,
      linkID: string,
    },
  },
});
