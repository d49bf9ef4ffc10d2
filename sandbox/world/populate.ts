import { content } from '../content';
import { Boss } from './Boss';
import { MapEvent } from './MapEvent';
import { Monster } from './Monster';
import { Npc } from './Npc';
import type { Place } from './Place';

const BOSS = 4;
const PORTAL = 9202;

interface Home {
  x: number;
  y: number;
  range: number;
}

export function spawn(
  place: Place,
  monsterId: number,
  home: Home,
  gone?: (monster: Monster) => void,
): Monster {
  const Kind = content.tables.monster[monsterId]?.type === BOSS ? Boss : Monster;
  const monster = new Kind(monsterId, home, gone);
  place.add(monster, ...place.somewhere(home.x, home.y, home.range));
  return monster;
}

/** Puts the NPCs, gates and monsters of a map on it. The monsters that die come back after their time. */
export function populate(place: Place): void {
  const { tables, maps } = content;
  for (const npc of Object.values(tables.mapnpc)) {
    if (npc.mapid === place.id) place.add(new Npc(npc), npc.x, npc.y);
  }
  for (const { x, y, width, height, deliver } of maps.get(place.id)?.gates ?? []) {
    const portal = new MapEvent(PORTAL, tables.deliver[deliver]?.showName);
    place.add(portal, x + (width >> 1), y + (height >> 1));
  }
  for (const { x, y, mid, count, range, time } of tables.mongen[place.id] ?? []) {
    const delay = time * 1000 || Number.parseInt(tables.monster[mid]?.reliveDelay ?? '', 10) || 20_000;
    const next = (): void => {
      spawn(place, mid, { x, y, range }, () => place.world.clock.after(delay, next));
    };
    for (let i = 0; i < Math.max(1, count); i++) next();
  }
}
