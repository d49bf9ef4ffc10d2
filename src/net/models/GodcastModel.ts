import { defineModel, f } from '../defineModel';
import { optional, records, varInt } from '../fields';

/** A feature of levels by type; the client only knows its messages. */
export const GodcastModel = defineModel('GodcastModel', 185, {
  requests: {
    1: [f('type', varInt)],
    4: [],
  },
  replies: {
    2: optional({ type: varInt, level: varInt }),
    3: records({ type: varInt, level: varInt }),
  },
});
