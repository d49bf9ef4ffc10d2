/*
 * Maps the message numbers of group 43 to their layouts. Nearly all are requests, written as lists
 * of named, typed fields; the one reply is a chat line.
 */
import { defineModel, f } from '../defineModel';
import { long, string, varInt } from '../fields';

/**
 * The short field names carry no type, which differs between messages: `a` is a long in 60, a
 * varInt in 55 and a string in 58.
 */
export const Group43Model = defineModel('Group43Model', 43, {
  requests: {
    16: [f('a', varInt), f('b', varInt)],
    44: [f('a', long), f('b', long), f('text', string)],
    50: [f('a', varInt), f('text', string)],
    52: [f('a', long)],
    53: [],
    54: [],
    55: [f('a', varInt)],
    56: [],
    57: [f('a', varInt), f('b', varInt)],
    58: [f('a', string), f('b', string)],
    59: [f('text', string)],
    60: [f('a', long), f('b', varInt)],
    62: [f('a', long)],
    63: [f('a', long), f('b', varInt), f('c', long), f('d', varInt), f('e', varInt)],
    64: [f('a', long), f('b', long)],
    65: [f('text', string)],
    100: [],
    102: [
      f('a', long),
      f('b', long),
      f('text', string),
      f('c', varInt),
      f('d', varInt),
      f('e', varInt),
      f('g', varInt),
    ],
    103: [f('a', long), f('b', varInt)],
    105: [],
  },
  replies: {
    // A system line in the chat.
    23: { content: string, type: varInt },
  },
});
