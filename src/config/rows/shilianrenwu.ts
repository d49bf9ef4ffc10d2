import { id, int, items, link, list, record, text } from '../shapes';

/** The tasks of the trial boards, by tab. */
export const shilianrenwu = list(
  record({
    id: int,
    activityId: id('activitys'),
    /** The tab; 100 for tasks of the welfare page. */
    difficultyGroup: int,
    name: text,
    index: int,
    taskid: id('task'),
    goalShow: text,
    /** The rewards on a board, and on the welfare page. */
    showReward: items,
    reward: items,
    link: link,
  }),
);
