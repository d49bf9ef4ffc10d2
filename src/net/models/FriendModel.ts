import { defineModel, f } from '../defineModel';
import { long, optional, records, string, varInt } from '../fields';

const friend = {
  uid: long,
  name: string,
  sex: varInt,
  career: varInt,
  level: varInt,
  unionName: string,
  offline: varInt,
};

/** The lists of people by their numbers. */
export const PeopleList = { FRIENDS: 1, RECENT: 2, ENEMIES: 3, BLACK: 4 } as const;

/** The answers to who asks to be a friend. */
export const FriendAnswer = { YES: 0, NO: 1 } as const;

export const FriendModel = defineModel('FriendModel', 100, {
  // `type` is the list.
  requests: {
    1: [],
    4: [f('type', varInt), f('uid', long), f('name', string)],
    // Takes a player off a list.
    5: [f('type', varInt), f('uid', long)],
    7: [f('answer', varInt), f('uid', long)],
  },
  replies: {
    2: {
      friendList: records(friend),
      zuijinList: records(friend),
      choudiList: records(friend),
      hmdList: records(friend),
    },
    3: { type: varInt, friend: optional(friend) },
    6: { type: varInt, uid: long },
    // Who asks to be a friend.
    8: records(friend),
  },
});
