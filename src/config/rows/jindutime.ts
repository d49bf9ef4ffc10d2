import { int, record } from '../shapes';

/** How a monster is gathered; its key is the monster's. */
export const jindutime = record({
  /** 1: it takes a free cell in the bag. */
  restrict1: int,
});
