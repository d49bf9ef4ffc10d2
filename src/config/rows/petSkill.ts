import { int, record, text } from '../shapes';

/** A skill that pet equipment can have. */
export const petSkill = record({
  id: int,
  name: text,
  quality: int,
  pic: text,
  /** What it does, one text a career joined by "|", short and long; `desc3` holds for all. */
  desc: text,
  desc2: text,
  desc3: text,
});
