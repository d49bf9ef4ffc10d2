import { int, items, record } from '../shapes';

/** A prize of the ice palace. */
export const binggongbaozang = record({ id: int, isShow: int, reward: items });
