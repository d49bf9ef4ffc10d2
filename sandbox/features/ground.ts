/*
 * Handles what lies on the ground of a map: drops that heroes pick up, throw away or lose when
 * they die, and corpses and plants that take time to search or gather. Gear travels inside the
 * Drop as the piece itself, other things as an id and a count. Searching and gathering check the
 * target at once, then hand labour a done callback that looks again, because the target may be
 * gone by the end of the wait.
 */
import { ItemColumn } from '#config/rows/item';
import { numbers } from '#logic/text/joined';
import { MapModel } from '#net/models/MapModel';
import type { Long } from '#platform/Long';
import { content } from '../content';
import { on } from '../server/messages';
import { Drop } from '../world/Drop';
import { isGear } from '../world/finds';
import { happened, when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { salvage } from '../world/insets';
import { itemRow } from '../world/items';
import { labour, SEARCHED } from '../world/labour';
import { Monster } from '../world/Monster';
import { isInsured } from './gear/insurance';
import { hasToUse } from './tasks';

/** Cells from which a single drop can be taken, and those that pets and pick-up cards reach. */
const REACH = 2;
const WIDE_REACH = 12;
/** Milliseconds that a corpse takes. */
const SEARCH = 2000;

function pickUp(hero: Hero, ids: readonly Long[], reach: number): void {
  for (const id of ids) {
    const drop = hero.place?.find(Drop, id);
    // A drop that is gone, too far away or not for him is skipped, while a full bag ends the whole
    // round.
    if (!drop || hero.isDead || hero.distance(drop) > reach || !drop.isFor(hero)) continue;
    if (!hero.bag.takes(drop.itemId, drop.count)) {
      hero.warn('背包已满');
      break;
    }
    // The client lets it fly into the bag when it has heard of it before it is gone.
    hero.send(MapModel, 70, [drop.lid]);
    drop.place!.remove(drop);
    // What comes from the hero himself goes back by put or getBack; things from elsewhere come
    // through receive or gain.
    if (drop.isFrom(hero)) {
      if (drop.piece) hero.bag.put(drop.piece);
      else hero.getBack(drop.itemId, drop.count);
    } else if (drop.piece) hero.receive(drop.piece, drop.isUsed ? 'people' : undefined);
    else hero.gain(drop.itemId, drop.count);
  }
}

on(MapModel, 31, (hero, { dropId }) => pickUp(hero, [dropId], REACH));
on(MapModel, 69, (hero, { dropIds }) => pickUp(hero, dropIds, WIDE_REACH));

on(MapModel, 46, (hero, { lid, count }) => {
  const item = hero.bag.find(lid);
  if (!item || !hero.place || count <= 0 || count > item.count) return;
  if (isInsured(hero, lid)) return hero.warn('投保中的装备不能丢弃');
  // The refusal applies only when none would remain: with 5 held and a task in need of them, 4 may
  // go but not 5.
  if (hero.bag.count(item.itemId) <= count && hasToUse(hero, item.itemId))
    return hero.warn('任务还要用到它，先留着');
  salvage(hero, item);
  const part = hero.bag.split(item, count);
  const drop = new Drop(item.itemId, count, undefined, hero, isGear(item.itemId) ? part : undefined);
  hero.place.add(drop, ...hero.place.roomAt(hero.x, hero.y, 2));
  hero.inform(`${itemRow(item.itemId)?.[ItemColumn.name]}丢在了地上`);
});

/** A map tells how many pieces at least and at most fall out of the bag of who falls there; for a while they stay his. */
when('died', (hero) => {
  const { bag, place, world } = hero;
  const [least = 0, most = 0] = numbers(content.tables.map[place?.id ?? 0]?.deathDrop);
  const loose = [...bag.items.values()].filter(({ itemId, lid }) => isGear(itemId) && !isInsured(hero, lid));
  // With 1 and 3 on the map, one to three pieces fall, or fewer when the loose gear runs out. A
  // most of 0, which is also the fallback, drops nothing.
  for (let left = most > 0 ? world.whole(least, most) : 0; left > 0 && loose.length > 0; left--) {
    // The piece is cut out of the list, so none can be picked twice.
    const piece = loose.splice(world.whole(0, loose.length - 1), 1)[0]!;
    bag.remove(piece);
    salvage(hero, piece);
    place!.add(new Drop(piece.itemId, 1, hero, hero, piece), ...place!.roomAt(hero.x, hero.y, 2));
    hero.warn(`${itemRow(piece.itemId)?.[ItemColumn.name]}掉在了地上`);
  }
});

function search(hero: Hero, corpse: Monster): void {
  // The caller has checked that remains is there.
  const { heir, found } = corpse.remains!;
  if (heir !== hero) return hero.warn('只有击败它的人才能搜索');
  const done = () => {
    // A corpse that has left the map in the meantime yields nothing. Removing it before the gains
    // keeps a second search from paying out again.
    if (!corpse.place) return false;
    corpse.place.remove(corpse);
    for (const [itemId, count] of found) hero.gain(itemId, count);
    return true;
  };
  labour(hero, { text: '搜索中', time: SEARCH, lid: corpse.lid, done, result: SEARCHED });
}

type Objection = (hero: Hero, plant: Monster) => string | undefined;
const objections: Objection[] = [];
/** Says why a hero can't gather something. */
export const forbidsGathering = (objection: Objection): void => void objections.push(objection);

on(MapModel, 41, (hero, { targetId }) => {
  const plant = hero.place?.find(Monster, targetId);
  const isThere = plant?.remains ?? (plant?.isPlant && !plant.isDead);
  if (!plant || !isThere || hero.isDead) return;
  if (hero.distance(plant) > REACH) return hero.warn('离得太远了');
  if (plant.remains) return search(hero, plant);
  // Only the first text that an objection returns is shown.
  const refusal = objections.map((object) => object(hero, plant)).find(Boolean);
  if (refusal) return hero.warn(refusal);
  const done = () => {
    // Several heroes may work at one plant at the same time; whoever finishes after it has died
    // gets nothing.
    if (plant.isDead) {
      hero.warn('被别人抢先采走了');
      return false;
    }
    plant.lose(plant.hp);
    plant.feel(plant.hp, hero);
    happened('gathered', hero, plant.monsterId);
    return true;
  };
  labour(hero, { text: '采集中', time: plant.row.gather, lid: plant.lid, done });
});
