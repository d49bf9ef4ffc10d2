import { id, int, link, list, record, text } from '../shapes';

/** Tasks of the hero road, by group. */
export const xiaketaskConfig = list(
  record({ group: int, taskId: id('task'), pic: text, groupName: text, hyperlink: link }),
);
