import { conditions, int, link, record, text } from '../shapes';

/** A button of the activity column. */
export const activebuttons = record({
  id: int,
  name: text,
  /** What it opens: a window and its arguments, "#"-joined. */
  data: link,
  showCondition: conditions,
});
