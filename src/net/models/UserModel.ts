import { defineModel, f } from '../defineModel';
import { boolean, ignored, long, nothing, records, string, varInt } from '../fields';

const newRole = [f('name', string), f('sex', varInt), f('career', varInt)] as const;

/** The reward for having loaded the app. */
export const AppReward = { NONE: 0, READY: 1, CLAIMED: 2 } as const;

/** The account: login, roles and the clock. */
export const UserModel = defineModel('UserModel', 1, {
  requests: {
    1: [
      f('username', string),
      f('serverId', varInt),
      f('platform', varInt),
      f('client', varInt),
      f('reserved', string),
      f('ip', string),
      f('minorVersion', varInt),
      f('channel', string),
      f('qudao', string),
      f('isAdult', varInt),
      f('token', string),
      f('extra', records({ key: string, value: string })),
      f('reserved2', string),
    ],
    3: newRole,
    4: [f('sex', varInt)],
    // The game is ready for the messages of the chosen role.
    8: [],
    // The heartbeat; 10 answers it.
    9: [],
    17: [],
    20: [],
    24: [],
    28: [f('uid', long)],
    34: [...newRole, f('code', string)],
    102: [],
  },
  replies: {
    // Why a role was not created: 1 the name is taken, 2 it is not allowed, 3 no free place.
    2: varInt,
    // A random role name.
    5: string,
    // The role that has entered the game.
    6: long,
    // The account's roles.
    7: {
      lastLoginUid: long,
      randomRoleName: string,
      roles: records({ uid: long, roleName: string, level: varInt, career: varInt, sex: varInt }),
    },
    // Server milliseconds.
    10: long,
    // The version that the server wants.
    11: string,
    // The server restarts: what to tell the player.
    13: string,
    // Logged in elsewhere or banned: why.
    14: string,
    // The server's calendar: days count from 1, times are milliseconds.
    16: {
      day: varInt,
      time: long,
      createDays: varInt,
      combineDay: varInt,
      combineTime: long,
      mergeCount: varInt,
      todayZeroTime: long,
      todayWeek: varInt,
    },
    // The new role.
    18: long,
    21: varInt,
    // Rewards for platform actions: 1 taken.
    22: { wdState: varInt, scState: varInt, shareCount: varInt, isAndiGet: boolean },
    25: { code: string, invited: varInt },
    // An invitation code is refused.
    26: varInt,
    27: boolean,
    // Why a role did not enter; 0 when it did.
    29: varInt,
    33: boolean,
    // A random guild name.
    103: string,
    101: nothing,
    ...ignored(32),
  },
});
