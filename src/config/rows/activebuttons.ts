import { conditions, int, link, record, text } from '../shapes';

/** A button of the activity column. */
export const activebuttons = record({
  id: int,
  name: text,
  /** What it opens: a window and its arguments, "#"-joined. */
  data: link,
  /** The number at the end of its picture's name, "actbtn_up_". */
  icon: int,
  /** Its block: 0 at the right, 1 at the left, 2 at the right below the first; 3 for none. */
  group: int,
  /** Its place in the block, from the block's start on. */
  index: int,
  /** 1: it goes when the column is folded. */
  minimize: int,
  /** While this holds, a folded column does without it, too. */
  hideCondition: conditions,
  showCondition: conditions,
  /** A short text in the place of the name. */
  text: text,
  /** 1: the time that is left stands below it. */
  timer: int,
  /** Effects that play below it, or above it. */
  effect: int,
  effectTop: int,
  /** What the pointer is told. */
  tips: text,
  /** A page of the web that opens instead. */
  clickLink: text,
  /** 1: not in review builds. */
  banshu: int,
  /** Platforms without it, "&"-joined. */
  unopen: text,
  /** The only channels with it, "&"-joined: on the desktop, on phones, in the mini-game runtime. */
  oper: text,
  h5Oper: text,
  wechatoper: text,
  /** The only channel with it. */
  channel: int,
});
