import { conditions, record, text } from '../shapes';

/** What the server announces, and where it is shown. */
export const announce = record({
  showconditions: conditions,
  /** Marked-up text; "{0}" and so on are filled with what the announcement names. */
  content: text,
  /** Where it appears, "#"-joined: a chat channel or a code of its own. For desktop and mobile layout. */
  channel: text,
  sychannel: text,
});
