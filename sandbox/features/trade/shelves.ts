import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { content } from '../../content';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import type { World } from '../../world/World';

/** Shops that show a few of their goods, drawn for each hero. Everything on a shelf is there once. */
const SHOPS = [4, 82];
const PLACES = 8;
const FREE_EVERY = 2 * 3_600_000;

interface Shelf {
  goods: RowOf<'store'>[];
  sold: Set<number>;
  /** Clock time from which it is filled anew for nothing. */
  freeAt: number;
}
const shelves = ofHero(() => new Map<number, Shelf>());

/** Some of them, none twice. */
export function someOf<T>(world: World, all: readonly T[], count: number): T[] {
  const left = [...all];
  const some: T[] = [];
  while (some.length < count && left.length > 0)
    some.push(...left.splice(world.whole(0, left.length - 1), 1));
  return some;
}

/** The shelf of such a shop; nothing for a common one. */
export function shelfOf(hero: Hero, shop: number): Shelf | undefined {
  return SHOPS.includes(shop) ? (shelves(hero).get(shop) ?? fill(hero, shop)) : undefined;
}

/** Draws other goods. For nothing it can be done again only after a while. */
export function fill(hero: Hero, shop: number, isPaid = false): Shelf {
  const { clock } = hero.world;
  const before = shelves(hero).get(shop);
  const shelf: Shelf = {
    goods: someOf(hero.world, rowsWith(content.tables.store, 'sellId', shop), PLACES),
    sold: new Set(),
    freeAt: (isPaid && before?.freeAt) || clock.now + FREE_EVERY,
  };
  shelves(hero).set(shop, shelf);
  return shelf;
}
