import { record, text } from '../shapes';

/** A practice room. Its key is that of the instance. */
export const liangongfang = record({
  /** The experience it gives by level: "from#to#experience", joined by "|". */
  pointXp: text,
});
