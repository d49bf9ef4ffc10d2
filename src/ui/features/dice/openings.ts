/*
 * Hands the prize window its won items as text.
 */
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = { 413: () => of('302#3') };
