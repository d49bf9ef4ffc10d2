import { conditions, int, link, record, text } from '../shapes';

/** A daily chore that the task tracker tells of, with what is left of it today. */
export const taskguide = record({
  id: int,
  /** Its place in the tracker. */
  index: int,
  condition: conditions,
  /** What is counted: `src/ui/hud/right/chores.ts` lists the kinds. */
  type: int,
  /** 1: it goes when nothing is left. */
  disappear: int,
  /** The tag before its title. */
  typename: text,
  title: text,
  /** The line below: a heading and a name. */
  h5Title: text,
  name: text,
  /** A typed link: where a tap leads. */
  link: link,
});
