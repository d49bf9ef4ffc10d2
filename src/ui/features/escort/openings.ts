/*
 * Supplies sample escort counts and a doubled success for the two windows.
 */
import { know, of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  548: () => {
    know('yabiao', { emsMaxNum: 3, emsNum: 1 });
    return of(null);
  },
  665: () => of({ isSuccess: true, isDouble: true }),
};
