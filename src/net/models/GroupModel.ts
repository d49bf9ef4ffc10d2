import { defineModel, f } from '../defineModel';
import { boolean, long, optional, record, records, string, varInt } from '../fields';

const member = {
  playerName: string,
  rid: long,
  unionName: string,
  sex: varInt,
  career: varInt,
  level: varInt,
  mapId: varInt,
  online: boolean,
};
const group = { groupId: long, captainName: string, number: varInt };

/** The team. */
export const GroupModel = defineModel('GroupModel', 17, {
  requests: {
    1: [],
    4: [],
    6: [f('groupId', long)],
    // Answers an applicant: 1 approves, 2 refuses.
    7: [f('answer', varInt), f('uid', long)],
    // Leaves; 9 sends a member away.
    8: [],
    9: [f('uid', long)],
    10: [f('groupId', long)],
    12: [],
    14: [f('uid', long)],
    // Answers an invitation: 1 agrees, 2 refuses.
    15: [f('answer', varInt), f('groupId', long)],
  },
  replies: {
    // The own team; without a bean there is none.
    2: { groupBean: optional(group), playerBeans: records({ basicPlayerBean: record(member) }) },
    // Who wants to join.
    5: records(member),
    // Who invites.
    11: records({ playerName: string, groupId: long }),
    // The teams nearby.
    13: records(group),
    // Where the members are.
    16: records({ rid: long, mapId: varInt, x: varInt, y: varInt }),
  },
});
