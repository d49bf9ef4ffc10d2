import { id, int, link, record, text } from '../shapes';

/** A task of the seven days. */
export const qirifengshen_task = record({
  id: int,
  /** The day to which it belongs. */
  group: int,
  taskId: id('task'),
  pic: text,
  hyperlink: link,
});
