import { gains, int, list, record } from '../shapes';

/** What all cards of a land give together. */
export const tuluReward = list(record({ land: int, needLevel: int, attrShow: gains }));
