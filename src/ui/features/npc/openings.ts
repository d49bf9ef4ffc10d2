/*
 * Gives, by window number, what to open it with, worked out when called.
 */
import { cm } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  819: () => of({ npcid: Number(Object.keys(cm.zstj)[0]) }),
  3104: () => of(null, 2016),
  3301: () => of(cm.npc[1001]),
};
