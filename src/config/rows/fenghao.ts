import { conditions, each, gains, id, int, record, text } from '../shapes';

/** A rank of title. */
export const fenghao = record({
  id: int,
  name: text,
  nextId: id('fenghao'),
  level: int,
  /** The continent on which it is given, and the way there. */
  landid: int,
  deliverid: id('deliver'),
  showname: text,
  attr: gains,
  specialres: int,
  condition: conditions,
  /** Alternatives of what the next rank costs, joined by "|". */
  costitem: each('item'),
});
