import { DeliverModel } from '#net/models/DeliverModel';
import { content } from '../content';
import { on } from '../server/messages';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';
import { deliver, go, refusalOf } from '../world/travel';
import { onUse } from '../world/useItem';

const trips = ofHero(() => ({ left: false }));

on(DeliverModel, 1, (hero, { deliverId }) => {
  const left = deliver(hero, deliverId);
  trips(hero).left = left;
  if (left) hero.send(DeliverModel, 2, deliverId);
});

/** The client travels by itself, and spends a stone for it. */
const STONE = 329;
onUse(STONE, (hero) => Number(trips(hero).left));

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
