import { gains, int, record } from '../shapes';

/** What the washed lines of all positions give together, by their score. */
export const lingGenPingFen = record({ id: int, pingfen: int, param: gains });
