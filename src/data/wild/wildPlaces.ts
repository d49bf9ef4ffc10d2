/** What the places of the wild zones share. */
import { checkCondition } from '#logic/conditions/check';
import { numberAt } from '#logic/text/joined';
import { cm } from '#registry';

/** The window of the wild zones, and its pages. */
export const WILD_WINDOW = 402;
export const WildPage = { ZONES: 0, TOWER: 1, REALMS: 2, TRAINING: 3 } as const;

export function canEnter(mapId: number): boolean {
  const map = cm.map[mapId];
  return !!map && checkCondition(map.condition);
}

/** The second part of a row of `global`. */
export const bonusOf = (id: number): number => numberAt(cm.global[id]?.value, 1);

const ENTRIES_OF_MOUNT = 46249;

/** The entries to the realm of beasts that the mount's power adds every day. */
export const entriesOfMount = (): number => bonusOf(ENTRIES_OF_MOUNT);
