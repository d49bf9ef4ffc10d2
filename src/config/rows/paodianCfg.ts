import { id, int, record } from '../shapes';

/** A party spot: its cell, the effect on it, and how many times faster one learns there. */
export const paodianCfg = record({ id: int, pointX: int, pointY: int, effectid: id('effect'), number: int });
