/** Who found what where, and whose a boss is. */
import { ItemColumn } from '#config/rows/item';
import { DropModel } from '#net/models/DropModel';
import { MapModel } from '#net/models/MapModel';
import { Long } from '#platform/Long';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ItemKind, itemRow } from '../../world/items';
import { Monster } from '../../world/Monster';
import { ofEach } from '../../world/ofHero';
import type { World } from '../../world/World';

/**
 * How many finds a world remembers.
 */
const MOST = 50;

/**
 * The name is kept as text, as it was when the thing dropped, so a record doesn't depend on the
 * hero still being there.
 */
interface Find {
  /** Seconds. */
  time: number;
  roleName: string;
  map: number;
  monsterId: number;
  itemId: number;
}

/** What bosses have left, the last first. */
const finds = ofEach((_world: World): Find[] => []);

// Only equipment left by bosses is recorded; other drops pass by.
when('dropped', (hero, monster, itemId) => {
  const isGear = itemRow(itemId)?.[ItemColumn.kind] === ItemKind.EQUIPMENT;
  if (!monster.isBoss || !isGear) return;
  const all = finds(hero.world);
  all.unshift({
    time: hero.world.seconds(),
    roleName: hero.name,
    map: hero.place?.id ?? 0,
    monsterId: monster.monsterId,
    itemId,
  });
  // Newest are in front, so cutting the end drops the oldest: 51 become 50. The minimum matters,
  // because setting a greater length would add empty slots.
  all.length = Math.min(all.length, MOST);
});

/** `top`: the best pieces come first. */
const isRare = ({ itemId }: Find): boolean => (itemRow(itemId)?.[ItemColumn.quality] ?? 0) >= 40;

on(DropModel, 1, (hero) =>
  hero.send(
    DropModel,
    2,
    finds(hero.world).map((find) => ({
      rName: find.roleName,
      mapId: find.map,
      monsterId: find.monsterId,
      itemId: find.itemId,
      time: Long.fromNumber(find.time),
      top: Number(isRare(find)),
    })),
  ),
);

// The whole list goes out newest first, with the number of rare pieces in it beside it.
on(DropModel, 3, (hero) => {
  const all = finds(hero.world);
  hero.send(DropModel, 4, { dropRecords: all, topCount: all.filter(isRare).length });
});

// The type asked for is sent back unchanged and does not narrow the list.
on(DropModel, 5, (hero, { value }) =>
  hero.send(DropModel, 6, { dropRecords: finds(hero.world).filter(isRare), dropExclusiveType: value }),
);

// Looks only in the place where the hero is; if the boss isn't there, no answer is sent.
on(MapModel, 35, (hero: Hero, { bossId }) => {
  const boss = hero.place?.find(Monster, bossId);
  if (boss) hero.send(MapModel, 3, boss.bean());
});
