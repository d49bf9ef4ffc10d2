import { defineModel } from '../defineModel';
import { boolean, long, nothing, records, string, varInt } from '../fields';

const stronghold = { npcId: varInt, belong: varInt, process: varInt };

/** The stronghold battle. */
export const CanyonHegemonyModel = defineModel('CanyonHegemonyModel', 144, {
  requests: {
    // The map window opens and closes: 15 tells it where all are.
    13: [],
    14: [],
  },
  replies: {
    1: records(stronghold),
    2: stronghold,
    3: { enemyScore: varInt, selfScore: varInt },
    4: varInt,
    6: {
      playerInfoBeans: records({
        rid: long,
        roleName: string,
        camp: varInt,
        score: varInt,
        killCount: varInt,
      }),
      end: boolean,
    },
    8: { matchState: varInt, leftCount: varInt },
    9: { score: varInt, rank: varInt },
    // Taking a stronghold: milliseconds needed and done; `belong` 0 while nobody holds it.
    10: { targetProcess: varInt, process: varInt, belong: varInt },
    11: nothing,
    12: nothing,
    15: records({ rid: long, camp: varInt, x: varInt, y: varInt }),
    // Kills that were rewarded, and kills made.
    17: varInt,
    18: varInt,
  },
});
