import { conditions, gains, int, record } from '../shapes';

/** A bonus of the guild lineage; of those whose condition holds the one with the highest `sort` works. */
export const lineageUnionDic = record({
  id: int,
  condition: conditions,
  sort: int,
  attribute: gains,
});
