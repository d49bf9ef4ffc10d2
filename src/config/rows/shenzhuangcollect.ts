import { int, list, record } from '../shapes';

/** The stages of one outfit collection. */
export const shenzhuangcollect = list(
  record({
    id: int,
    style: int,
    /** Pieces that the stage takes. */
    sub: int,
  }),
);
