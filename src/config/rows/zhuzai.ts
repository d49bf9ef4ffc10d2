import { conditions, id, int, record } from '../shapes';

/** A privilege in the primordial world. */
export const zhuzai = record({ id: int, condition: conditions, recharge: id('recharge') });
