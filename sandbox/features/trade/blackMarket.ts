/*
 * Sells goods by page, each offer once to a hero. An offer is only its number: goodsOf works out
 * item, count and price from it, so the page shown and the purchase agree without a stored list.
 * Only the numbers a hero has bought are kept, and every purchase sends his page again.
 */
import { ItemColumn } from '#config/rows/item';
import { inOrder } from '#logic/rows';
import { BourseModel } from '#net/models/BourseModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { itemRow } from '../../world/items';
import { ofHero } from '../../world/ofHero';
import { rulesOf } from './AuctionHouse';
import { marketPrice, worth } from './worth';

const [PAGES, GOODS] = [30, 9];
const CHARMS = 2;
const ALL = 2;
/** Nobody asks, nobody haggles. */
const SURCHARGE = 1.2;

const bought = ofHero(() => new Set<number>());

/** Each page has things of its own, counted through what may be auctioned. */
function goodsOf(id: number) {
  const wares = inOrder(content.tables.item)
    .map((row) => row[ItemColumn.id])
    .filter((itemId) => rulesOf(itemId, ALL));
  // Steps of seven, wrapping at the end: of 100 wares, id 15 takes index 5. Without wares the
  // index is NaN and the item 0.
  const itemId = wares[(id * 7) % wares.length] ?? 0;
  const count = itemRow(itemId)?.[ItemColumn.stack] === 1 ? 1 : 1 + (id % 3);
  const price = Math.ceil((SURCHARGE * marketPrice(itemId) * count) / worth(CHARMS));
  return { id, itemId, count, costItemId: CHARMS, price: Math.max(1, price) };
}

function tell(hero: Hero, page: number): void {
  // Ids run on across pages: page 2 holds 10 to 18.
  const ids = Array.from({ length: GOODS }, (_, i) => (page - 1) * GOODS + i + 1);
  const goods = ids.map((id) => ({ ...goodsOf(id), sold: bought(hero).has(id) }));
  hero.send(BourseModel, 28, { page, goods });
}

on(BourseModel, 27, (hero, { page }) => {
  if (page >= 1 && page <= PAGES) tell(hero, page);
});

on(BourseModel, 29, (hero, { goodsId }) => {
  if (goodsId < 1 || goodsId > PAGES * GOODS || bought(hero).has(goodsId)) return hero.warn('该物品已售罄');
  const { itemId, count, costItemId, price } = goodsOf(goodsId);
  if (!hero.bag.takes(itemId, count)) return hero.warn('背包已满');
  // Payment comes after the other checks, so a refusal there costs nothing.
  if (!hero.pays(`${costItemId}#${price}`)) return;
  bought(hero).add(goodsId);
  hero.gain(itemId, count);
  tell(hero, Math.ceil(goodsId / GOODS));
});
