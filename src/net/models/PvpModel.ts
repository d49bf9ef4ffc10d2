/*
 * Declares the messages of number 125 as one table, building the larger ones from the shapes for
 * players, groups and guilds defined first. Requests and replies divide the numbers 1 to 30
 * between them, each used once, so a new message needs a number outside that run. The shapes nest:
 * a group holds its players, and request 9 sends a list of groups. Some names change type between
 * replies: `groupId` is a single long in 4 and 13 but a list in 5 and 11, and `unionId` is single
 * in 16 but a list in 17.
 */
import { defineModel, f } from '../defineModel';
import { boolean, list, long, nothing, optional, records, string, varInt } from '../fields';

/** A player in a match request. */
const matchPlayer = {
  playerId: long,
  roleName: string,
  fightPower: varInt,
  param: string,
  serverName: string,
};
/**
 * A shorter player than the one above: no `fightPower`, and the id is `rid` instead of `playerId`,
 * so the two can't stand in for each other. It serves both directions, inside the groups of
 * request 9 and directly in reply 5.
 */
const groupPlayer = { rid: long, roleName: string, param: string, serverName: string };
/**
 * Sent in request 9, where a list of groups each carries its own list of players; two groups of
 * three players give two entries with three nested entries each.
 */
const matchGroup = { groupId: long, hostId: varInt, playerList: records(groupPlayer), team: varInt };
/**
 * Sent as a list in request 22. `UnionName` starts with a capital here, while replies 20 and 23
 * use `unionName`; keys are case-sensitive, so an object built from those replies doesn't fit as
 * it is.
 */
const matchGuild = {
  uId: long,
  guildLeaderName: string,
  UnionName: string,
  hostId: varInt,
  totalPower: long,
  unionScore: varInt,
  level: varInt,
  leaderId: long,
};

/** Matching of players and guilds into cross-server battles; the client only knows its messages. */
export const PvpModel = defineModel('PvpModel', 125, {
  requests: {
    1: [
      f('value1', string),
      f('value2', varInt),
      f('value3', string),
      f('value4', varInt),
      f('value5', varInt),
      f('value6', list(varInt)),
    ],
    3: [
      f('value1', long),
      f('players', records(matchPlayer)),
      f('value3', varInt),
      f('value4', varInt),
      f('value5', varInt),
      f('value6', varInt),
      f('value7', varInt),
    ],
    6: [f('value1', varInt), f('value2', varInt), f('value3', varInt)],
    7: [f('value1', varInt), f('value2', varInt)],
    9: [f('value1', varInt), f('value2', varInt), f('groups', records(matchGroup))],
    12: [f('value1', long), f('value2', varInt)],
    14: [
      f('value1', long),
      f('value2', string),
      f('value3', varInt),
      f('value4', long),
      f('value5', varInt),
      f('value6', varInt),
      f('value7', string),
      f('value8', string),
      f('value9', long),
      f('value10', varInt),
      f('value11', long),
      f('value12', varInt),
    ],
    15: [f('value1', long), f('value2', long), f('value3', varInt)],
    18: [f('value1', varInt), f('value2', varInt), f('value3', varInt)],
    21: [],
    22: [f('value1', varInt), f('value2', string), f('guilds', records(matchGuild))],
    24: [
      f('player', optional(matchPlayer)),
      f('value2', varInt),
      f('value3', varInt),
      f('value4', varInt),
      f('value5', list(varInt)),
      f('value6', varInt),
      f('value7', varInt),
    ],
    26: [f('value1', varInt), f('players', records(matchPlayer))],
    27: [f('value', varInt)],
    28: [f('value1', varInt), f('value2', varInt), f('value3', varInt)],
    30: [],
  },
  replies: {
    2: { hostId: varInt, ip: string, port: varInt, time: varInt },
    4: { groupId: long, matchType: varInt, info: string },
    5: {
      groupId: list(long),
      hostId: varInt,
      matchType: varInt,
      ip: string,
      port: varInt,
      mapId: varInt,
      cfgId: varInt,
      playerList: records(groupPlayer),
    },
    8: nothing,
    10: { battleId: varInt, mapId: varInt },
    11: { groupId: list(long), process: varInt, info: string },
    13: { groupId: long, ret: varInt, info: string, matchType: varInt },
    16: { unionId: long, leaderId: long, state: boolean, reason: string },
    17: { unionId: list(long), leaderId: long, process: varInt, reason: string },
    19: { battleId: varInt, innerMapId: varInt, outMapId: varInt },
    20: records({
      hostId: varInt,
      unionId: long,
      innerMapId: varInt,
      outMapId: varInt,
      ip: string,
      port: varInt,
      matchType: varInt,
      sampleUnionBean: records({
        unionId: long,
        unionName: string,
        leaderName: string,
        serverName: string,
        unionLevel: varInt,
      }),
    }),
    23: {
      unionId: long,
      matchResultBean: records({ unionName: string, leaderName: string, serverName: string }),
    },
    25: records({ rid: long, area: varInt }),
    29: { pvpGroup: varInt, number: varInt, index: varInt },
  },
});
