import { defineModel } from '../defineModel';
import { long, records, varInt } from '../fields';
import { itemCount } from '../records/pairs';

const counter = { countType: varInt, groupId: long, countNum: varInt };

/** The server's counters: what was used or done today. */
export const CountModel = defineModel('CountModel', 21, {
  requests: {},
  replies: {
    1: records(counter),
    2: counter,
    // How often an item may still be used.
    4: records(itemCount),
    // Casts left of the battle skill.
    5: varInt,
  },
});
