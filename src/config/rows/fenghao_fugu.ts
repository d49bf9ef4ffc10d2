import { id, int, items, record } from '../shapes';

/** A rank of title. */
export const fenghao_fugu = record({
  id: int,
  nextId: id('fenghao_fugu'),
  /** What reaching this rank costs. */
  material: items,
});
