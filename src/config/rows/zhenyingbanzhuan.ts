import { each, int, list, record, text } from '../shapes';

/** The work for a camp, by kind (2 copying the book, 4 spying): what camp 1 does, then the other. */
export const zhenyingbanzhuan = list(
  record({
    /** What the server knows it by; above 2 for spying. */
    id: int,
    menuid: int,
    /** Seconds that the work takes, and those after it. */
    cd: int,
    lqcd: int,
    /** Times a day. */
    limit: int,
    /** Its second "|"-part is the price of the best item, "id#count". */
    best: text,
    /** The items that it may bring, with their weights: "id#weight|...". */
    probability: each('item'),
    /** The task to hand in each of them: "item#task|...". */
    itemtaskid: each('item'),
    taskType: int,
  }),
);
