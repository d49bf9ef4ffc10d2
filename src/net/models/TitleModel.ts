import { defineModel, f } from '../defineModel';
import { list, records, string, varInt } from '../fields';

/** `timeout` is the end of a time-limited look in server seconds, 0 for a lasting one. */
const look = { titleId: varInt, level: varInt, timeout: varInt };

/** Titles and looks: owned, worn and levelled. */
export const TitleModel = defineModel('TitleModel', 33, {
  requests: {
    6: [f('titleId', varInt)],
    8: [f('titleId', varInt)],
    11: [f('titleId', varInt)],
    21: [],
    22: [f('titleId', varInt)],
  },
  replies: {
    1: { titles: records(look), worn: list(varInt) },
    // A look that is new or has another level.
    2: look,
    // The look that is gone, was put on, was taken off.
    3: varInt,
    7: varInt,
    9: varInt,
    // The levels of looks that have level rows: look id and level, joined by "#".
    23: list(string),
  },
});
