/*
 * Describes levels grouped in chapters: reply 3 lists levels, 6 carries one or none, and 8 is a
 * list of named players with their rank times.
 */
import { defineModel, f } from '../defineModel';
import { long, optional, records, string, varInt } from '../fields';

/**
 * Replies 3 and 6 share this, so a change here alters both.
 */
const level = { cfgId: varInt, chapter: varInt, level: varInt, firstS: varInt, firstA: varInt, time: varInt };

/** A chapter-and-level challenge; the client only knows its messages. */
export const JianzhongModel = defineModel('JianzhongModel', 213, {
  requests: {
    1: [f('value', varInt)],
    2: [],
    4: [f('value', varInt)],
    7: [f('value1', varInt), f('value2', varInt)],
  },
  replies: {
    3: { jianzhongs: records(level), chapter: varInt },
    5: varInt,
    6: { jianzhong: optional(level), sweep: varInt },
    8: records({ name: string, rankTime: varInt, curIndex: varInt, rid: long }),
  },
});
