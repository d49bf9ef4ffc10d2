import { conditions, each, id, ids, int, items, record, text } from '../shapes';

/** A task of any kind. */
export const task = record({
  id: int,
  type: int,
  name: text,
  /** The chapter that it belongs to. */
  taskgroupid: int,
  groupname: text,
  level: int,
  /** Rows of `goals`, "&"-joined. */
  goals: ids('goals'),
  condition: conditions,
  rewards: items,
  /** The task that follows. */
  next: id('task'),
  /** 1: claiming it opens the chapter's reward. */
  rewardflag: int,
  /** NPCs of `mapnpc` that give the task and take it back. */
  fnpc: id('mapnpc'),
  tnpc: id('mapnpc'),
  /** 1: the task leads the player to its place by itself. */
  nofly: int,
  /** The task whose texts and rewards are shown in its place. */
  tab: ids('task'),
  prev: id('task'),
  /** 1: the tracker and the quest book leave it out. */
  hide: int,
  /** Rows of `taskRecommend`, "#"-joined. */
  showboss: ids('taskRecommend'),
  /** What the NPCs say who give it and take it back. */
  giveText: text,
  endText: text,
  describe: text,
  banner: text,
  itemId: each('item'),
  /** The chapter's own item, "id#count". */
  itemDisplay: each('item'),
  /** What is handed in for it. */
  item: items,
  /** Its text as a camp's task. */
  tip3: text,
  /** The price of a multiple reward: item, count and multiple joined by "#". */
  mutireward: each('item'),
});
