import { int, record, text } from '../shapes';

/** An attribute of characters and items: how it is called and written. */
export const attribute_score = record({
  id: int,
  description: text,
  description2: text,
  /** 1 a plain number, 2 hundredths of a percent, 3 a number with its share of the level. */
  type: int,
  /** Shown on the attribute page, in item texts, and in growth texts. */
  display: int,
  display2: int,
  display3: int,
  /** 1: tooltips list it apart. */
  group: int,
  tips: text,
});
