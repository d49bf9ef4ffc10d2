import { int, record } from '../shapes';

/** A step of casting holy artifacts. */
export const shengqishenzhu = record({ id: int, level: int });
