import { conditions, dict, gains, int, items, list, record, text } from '../shapes';

/** A level of a mental art by its id. The build gathers these rows from `xinfa2`. */
export const xinfa2cfg = record({
  id: int,
  level: int,
  nextId: int,
  condition: conditions,
  cost: items,
  attribute: gains,
  desc: text,
});

/** The mental arts of a type, each a list of levels. */
export const xinfa2 = dict(list(xinfa2cfg));
