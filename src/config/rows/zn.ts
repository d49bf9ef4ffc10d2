import { conditions, int, record, text } from '../shapes';

/** An entry of the guide. */
export const zn = record({
  id: int,
  typeName: text,
  conditions: conditions,
  /** 1: it has a red dot until it was seen. */
  prompt: int,
});
