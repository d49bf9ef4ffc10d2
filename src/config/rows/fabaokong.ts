import { dict, int, record } from '../shapes';

/** The inlay slots of one equipment position. */
export const fabaokong = dict(
  record({
    id: int,
    /** The equipment position. */
    pos1: int,
    /** The slot's number within the position. */
    index: int,
  }),
);
