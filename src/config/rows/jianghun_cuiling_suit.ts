import { gains, id, int, record, text } from '../shapes';

/** A tier of the bonus for tempered general souls. */
export const jianghun_cuiling_suit = record({
  id: int,
  totalLevel: int,
  nextId: id('jianghun_cuiling_suit'),
  /** One text a career, "&"-joined. */
  attribute: gains,
  /** One text a career, "|"-joined. */
  attributeShow: text,
});
