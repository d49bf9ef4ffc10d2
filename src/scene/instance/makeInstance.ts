/*
 * Picks the controller class by the type of the map's duplicate or by its play type, with
 * `ARPGInstanceBase` for the rest.
 */
import { cm, gd } from '#registry';
import { ARPGFireMonkey } from './ARPGFireMonkey';
import { ARPGInstanceBase } from './ARPGInstanceBase';
import { ARPGZombieHunterMap } from './ARPGZombieHunterMap';

const FireMonkey = { duplicate: 61, play: 30 } as const;
const ZOMBIE_HUNT = 45;

/** The controller for a map: some events have their own. */
export function makeInstance(mapId: number): ARPGInstanceBase {
  // Several duplicates can share a map, so the running one decides if it is on this map; otherwise
  // the first row found does.
  const running = cm.duplicate[gd.running.cfgId];
  const duplicate =
    running?.mapId === mapId ? running : Object.values(cm.duplicate).find((row) => row.mapId === mapId);
  const kind = duplicate?.duplicateType;
  if (kind === FireMonkey.duplicate || cm.mapPlay[mapId]?.mapType === FireMonkey.play)
    return new ARPGFireMonkey();
  return kind === ZOMBIE_HUNT ? new ARPGZombieHunterMap() : new ARPGInstanceBase();
}
