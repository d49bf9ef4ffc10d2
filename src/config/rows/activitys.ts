import { conditions, int, record, text } from '../shapes';

/** An activity. What `param` means depends on the page that shows it. */
export const activitys = record({
  id: int,
  param: text,
  conditions: conditions,
});
