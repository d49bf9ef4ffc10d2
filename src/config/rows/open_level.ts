import { conditions, dict, record, text } from '../shapes';

/** When a window and its pages open, by page number. */
export const open_level = dict(
  record({
    /** Platforms on which the page is closed. */
    platform: text,
    openCondition: conditions,
    /** Why it is closed. */
    tips: text,
    /** The page has no button at all while these don't hold. */
    conceal: conditions,
  }),
);
