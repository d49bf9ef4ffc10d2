import { int, list, record, text } from '../shapes';

/** What all cards of a land give together. */
export const tuluReward = list(record({ land: int, needLevel: int, attrShow: text }));
