/*
 * Fills a map from the config tables by its id: NPCs and gates are put on the place at once, while
 * monsters get lairs with a delay worked out here. It appends without clearing, so a second call
 * for the same place would add it all again.
 */
import { content } from '../content';
import { isBoss, Lair } from './Lair';
import { MapEvent } from './MapEvent';
import { Npc } from './Npc';
import type { Place } from './Place';

const PORTAL = 9202;
const USUAL_DELAY = 20_000;
/** The event in which bosses return in half the time. */
const BOSS_COMING = 100199;

function isHastened({ world }: Place): boolean {
  const now = world.seconds();
  return Object.values(content.tables.activitys).some(
    ({ showType, fixStartTime, fixOverTime }) =>
      showType === BOSS_COMING && fixStartTime <= now && now < fixOverTime,
  );
}

/** Puts the NPCs, gates and monsters of a map on it. */
export function populate(place: Place): void {
  const { tables, maps } = content;
  for (const npc of Object.values(tables.mapnpc)) {
    if (npc.mapid === place.id) place.add(new Npc(npc), npc.x, npc.y);
  }
  for (const { x, y, width, height, deliver } of maps.get(place.id)?.gates ?? []) {
    const portal = new MapEvent(PORTAL, tables.deliver[deliver]?.showName);
    place.add(portal, x + (width >> 1), y + (height >> 1));
  }
  const hastened = isHastened(place);
  for (const { x, y, mid, count, range, time } of tables.mongen[place.id] ?? []) {
    // A missing, unreadable or zero delay falls back to the usual one.
    const own = Number.parseInt(tables.monster[mid]?.reliveDelay ?? '', 10) || USUAL_DELAY;
    // The row's own time, in seconds, wins even during the event: 30 gives a boss 30000, while 0
    // gives him half of 20000.
    const delay = time * 1000 || (hastened && isBoss(mid) ? own / 2 : own);
    for (let i = 0; i < Math.max(1, count); i++) {
      place.lairs.push(new Lair(place, mid, { x, y, range }, delay));
    }
  }
}
