import { defineModel } from '../defineModel';
import { long, records, varInt } from '../fields';
import { buff } from '../records/scene';

export const BuffModel = defineModel('BuffModel', 70, {
  requests: {},
  replies: {
    1: { entityId: long, id: long, buffId: varInt },
    2: buff,
    3: buff,
    // The player's own buffs that the top bar shows: all, a new one, one gone.
    4: records(buff),
    5: buff,
    6: { id: long },
    // An effect without duration.
    7: buff,
    8: { ...buff, shenlong: varInt },
    // Server second at which the revive buff starts; -1 while there is none.
    9: varInt,
  },
});
