import { int, record, text } from '../shapes';

/** A piece of pet equipment, by its item. */
export const petEquip = record({
  id: int,
  /** 1: it is appraised, which gives it a skill and a share of `attribute`. */
  app: int,
  attribute: text,
});
