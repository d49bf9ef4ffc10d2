import { dict, gains, int, items, record, text } from '../shapes';

/** The levels of the nodes of holy artifacts, by artifact, line, part and id. */
export const shengqishenzhu = dict(
  dict(
    dict(
      record({
        id: int,
        group: int,
        line: int,
        part: int,
        level: int,
        next: int,
        /** The node's name. */
        nameBulid: text,
        attribute: gains,
        attributeExtra: gains,
        cost: items,
      }),
    ),
  ),
);
