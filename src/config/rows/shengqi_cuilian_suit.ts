import { gains, int, record, text } from '../shapes';

/** A tier of the bonus for tempered holy artifacts. */
export const shengqi_cuilian_suit = record({
  id: int,
  totalLevel: int,
  nextId: int,
  attribute: gains,
  attributeShow: text,
});
