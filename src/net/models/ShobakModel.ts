/*
 * Declares the siege messages under 40, together with the constants that tell the two castles
 * apart. Request 14 also appears in `journeys`, so renumbering it means changing both places.
 * Replies 2 and 6 share the score lists, but 6 is optional as a whole and may bring none.
 */
import { defineModel, f } from '../defineModel';
import { list, long, optional, records, string, varInt } from '../fields';
import { figure } from '../records/people';

const holder = optional(figure);
/**
 * Reply 6 spreads these two lists and adds `systemScoreInfos`, which reuses the layout of
 * `personInfos`; a field added to a personal row therefore reaches three lists.
 */
const scores = {
  unionInfos: records({ rank: varInt, unionId: long, unionName: string, score: varInt }),
  personInfos: records({ rank: varInt, rid: long, roleName: string, score: varInt }),
};
/**
 * Used by replies 4 and 18, so both read item states alike.
 */
const rewardState = records({ itemId: varInt, state: varInt });

/** The castle of which spoils are: that of all joined servers, or the own server's. */
export const Siege = { JOINED: 0, OWN: 1 } as const;

/** The castle siege. */
export const ShobakModel = defineModel('ShobakModel', 40, {
  requests: {
    3: [],
    8: [f('configId', varInt)],
    14: [f('deliverId', varInt)],
    15: [],
    17: [f('memberId', long), f('unionId', long), f('itemId', varInt), f('type', varInt)],
    19: [],
  },
  journeys: [14],
  replies: {
    2: scores,
    4: {
      state: varInt,
      leaderBean: holder,
      secondBean: holder,
      thirdBean: holder,
      fiveState: varInt,
      nextStartTime: varInt,
      rewardState,
      // In milliseconds.
      rewardDealLineTime: long,
      count: varInt,
    },
    6: optional({ ...scores, systemScoreInfos: scores.personInfos }),
    7: { personScore: varInt, hasReward: list(varInt) },
    9: { unionId: long, unionName: string },
    10: varInt,
    12: list(long),
    16: records({ time: varInt, unionName: string, leaderName: string }),
    // `roleId` is a guild's id; `deadTime` in seconds.
    18: { type: varInt, roleId: long, rewardState, deadTime: long },
  },
});
