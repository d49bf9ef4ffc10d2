import { id, int, items, record, text } from '../shapes';

/** A task of the demon invasion. */
export const tianmoTask = record({
  id: int,
  /** Its chain. */
  type: int,
  /** How often it must be done. */
  rate: int,
  /** The task that follows; the last of a chain names itself. */
  next: id('tianmoTask'),
  desc: text,
  award: items,
});
