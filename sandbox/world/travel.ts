import { content } from '../content';
import { missing } from './conditions';
import type { Hero } from './Hero';
import { Npc } from './Npc';

/** Takes a hero to a place of the table `deliver`, if he may go there and can pay. Says whether he goes. */
export function deliver(hero: Hero, deliverId: number): boolean {
  const row = content.tables.deliver[deliverId];
  if (!row) return false;
  const npc = content.tables.mapnpc[row.toNpcId];
  const mapId = row.toMapId || (npc?.mapid ?? 0);
  const refusal = missing(hero, row.condition) ?? refusalOf(hero, mapId);
  if (refusal) hero.warn(refusal);
  else if (!hero.bag.pay(row.cost)) hero.warn('盘缠不够');
  else return go(hero, mapId, row.x ?? npc?.x ?? 0, row.y ?? npc?.y ?? 0);
  return false;
}

type Bar = (hero: Hero, mapId: number) => string | undefined;
const bars: Bar[] = [];
/** Lets a feature say why a map is closed to a hero who comes from another one. */
export const closes = (bar: Bar): void => void bars.push(bar);

/** Why a map is closed to a hero. */
export function refusalOf(hero: Hero, mapId: number): string | undefined {
  const row = content.tables.map[mapId];
  const lack = row && missing(hero, row.condition);
  if (lack) return row.showText || lack;
  if (hero.place?.id === mapId) return undefined;
  return bars.map((bar) => bar(hero, mapId)).find((refusal) => refusal);
}

/** Takes a hero somewhere, on his map or another; to an NPC means before him. */
export function go(hero: Hero, mapId: number, x: number, y: number): boolean {
  const place = hero.world.places.get(mapId);
  if (!place || hero.isDead) return false;
  const isTaken = place.near(Npc, { x, y }, 0).length > 0;
  // A roof right before him would hide the hero: then it is the NPC's side.
  const cells = isTaken
    ? ([
        [x, y + 2],
        [x + 2, y],
        [x - 2, y],
      ] as const)
    : ([[x, y]] as const);
  const [column, row] = place.roomAt(...(cells.find((cell) => !place.grid.isVeiled(...cell)) ?? cells[0]));
  if (place === hero.place) hero.jump(column, row);
  else hero.headFor(place, column, row);
  return true;
}
