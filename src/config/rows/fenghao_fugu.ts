import { gains, id, int, items, record, text } from '../shapes';

/** A rank of title. The first one is none yet. */
export const fenghao_fugu = record({
  id: int,
  nextId: id('fenghao_fugu'),
  /** What reaching this rank costs. */
  material: items,
  attribute: gains,
  /** The picture of its card. */
  resource: text,
  /** Points for tempering pills that it gives. */
  gainPoint: int,
  /** Names by career, "#"-joined. */
  nameTop: text,
});
