import { int, record, text } from '../shapes';

/** A question to the player, asked by its id. */
export const tipsBox = record({
  title: text,
  /** With "{0}", "{1}" for what the asker fills in. */
  text: text,
  /** "#"-joined, the one that cancels first; a single one agrees. */
  buttons: text,
  /** 1: it has a close button. */
  close: int,
  /** 1: it has a box to tick, with a text beside it. */
  select: int,
  selectText: text,
});
