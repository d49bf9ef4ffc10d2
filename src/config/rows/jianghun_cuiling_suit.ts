import { int, record } from '../shapes';

/** A tier of the bonus for tempered general souls. */
export const jianghun_cuiling_suit = record({
  id: int,
  totalLevel: int,
});
