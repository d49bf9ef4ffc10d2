/*
 * Supplies one sample call for each of the two tips.
 */
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  328: () => of({ name: '燕十三刀', deliverId: 20036 }),
  329: () => of({ seekerName: '莫问归期', mapId: 1001, x: 20, y: 20 }),
};
