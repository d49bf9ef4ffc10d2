import { conditions, int, record, text } from '../shapes';

/** An entry of the guide. */
export const zn = record({
  id: int,
  typeName: text,
  conditions: conditions,
  /** 1 words, 2 items, 3 figures, 4 words and figures. */
  type: int,
  /** 1: it has a red dot until it was seen. */
  prompt: int,
  /** Marked-up words; "itemId:5" stands for the cell of an item. */
  text: text,
  /** Pixels between its lines. */
  range: int,
  /** Groups of items joined by "|", each "id#count&id#count": what comes first is shown large. */
  compounditemid: text,
  /** Rows of `effect`, "&"-joined. */
  show: text,
});
