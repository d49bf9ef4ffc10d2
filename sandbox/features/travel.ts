import { DeliverModel } from '#net/models/DeliverModel';
import { content } from '../content';
import { on } from '../server/messages';
import type { Hero } from '../world/Hero';
import { deliver, go, refusalOf } from '../world/travel';

on(DeliverModel, 1, (hero, { deliverId }) => {
  if (deliver(hero, deliverId)) hero.send(DeliverModel, 2, deliverId);
});

/** Diggers fly to what they have found, on any map. */
const isTreasure = (mapId: number, x: number, y: number): boolean =>
  Object.values(content.tables.activityxunbaomap[mapId] ?? {}).some(([spot]) => spot?.pos === `${x}#${y}`);

/** Flies to a cell that the player has tapped on a map. */
function fly(hero: Hero, mapId: number, x: number, y: number): void {
  const place = hero.world.places.get(mapId);
  const refusal = refusalOf(hero, mapId);
  if (!place || refusal) return hero.warn(refusal ?? '去不了那里');
  if (place.row.banFlyingShoes === 1 && !isTreasure(mapId, x, y)) return hero.warn('那里飞不过去');
  go(hero, mapId, x, y);
}
on(DeliverModel, 4, (hero, { x, y }) => {
  if (hero.place) fly(hero, hero.place.id, x, y);
});
on(DeliverModel, 5, (hero, { x, y, mapId }) => fly(hero, mapId, x, y));
