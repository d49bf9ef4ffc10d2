import { int, record, text } from '../shapes';

/** A skill that pet equipment can have. */
export const petSkill = record({
  id: int,
  name: text,
  quality: int,
  /** What it does, one text a career joined by "|"; `desc3` holds for all. */
  desc2: text,
  desc3: text,
});
