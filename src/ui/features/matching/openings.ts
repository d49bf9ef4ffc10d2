/*
 * Lists both ways to open window 997: won and lost.
 */
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = { 997: () => [of(true), of(false)] };
