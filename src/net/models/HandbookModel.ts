import { defineModel, f } from '../defineModel';
import { list, long, varInt } from '../fields';

/** A handbook; the client only knows its messages. */
export const HandbookModel = defineModel('HandbookModel', 211, {
  requests: {
    1: [],
    2: [f('uniqueId', long)],
    3: [f('value', varInt)],
  },
  replies: {
    4: { handBookCidList: list(varInt), goalsCidList: list(varInt) },
    5: varInt,
    6: varInt,
  },
});
