import { conditions, int, record } from '../shapes';

/** A bounty. */
export const xuanShang = record({ type: int, condition2: conditions });
