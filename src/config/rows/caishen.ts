import { id, int, record, text } from '../shapes';

/** The card of the money tree. */
export const caishen = record({ id: int, rechargeId: id('recharge'), desc: text });
