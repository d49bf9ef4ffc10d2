import { int, record, text } from '../shapes';

/** Something to reach, for tasks and activities. */
export const goals = record({
  id: int,
  count: int,
  /** Its text, with "{0}" for the count reached. */
  goInfo: text,
  speicalinfo: text,
  mapNpcId: int,
  /** Typed links joined by "|", and the condition of each. */
  link: text,
  linkCondition: text,
});
