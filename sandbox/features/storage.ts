/*
 * Keeps a hero's warehouse pages and moves items between them and the bag. Both directions merge
 * stacks through joinStacks first and drop the emptied ones, so only what is left over needs a
 * cell. A page takes new items up to its number of opened cells, and it is sent again after a
 * move, even one that found no room.
 */
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import { on } from '../server/messages';
import type { Hero } from '../world/Hero';
import { type BagItem, joinStacks } from '../world/items';
import { ofHero } from '../world/ofHero';

type Page = NonNullable<Reply<typeof BagModel, 22>[number]>;

const PAGES = 5;
const CELLS = 48;

/** The warehouse: pages from 1, of which the first is open at the start. */
const pages = ofHero(() =>
  Array.from({ length: PAGES }, (_, i): { open: number; items: BagItem[] } => ({
    open: i === 0 ? CELLS : 0,
    items: [],
  })),
);

const pageOf = (hero: Hero, page: number) => pages(hero)[page - 1];

function grids(hero: Hero, page: number) {
  const { open, items } = pageOf(hero, page)!;
  return { page, emptyGridCount: open - items.length, maxGridCount: open };
}

function tellPage(hero: Hero, page: number): void {
  if (!pageOf(hero, page)) return;
  const record: Page = { ...grids(hero, page), itemList: pageOf(hero, page)!.items };
  hero.send(BagModel, 22, [record]);
}

/** Keys that a cell takes, by page. */
const KEYS = [0, 1, 2, 4, 6];

export function unlockStorage(hero: Hero, key: number, keys: number, page: number): void {
  const shelf = pageOf(hero, page);
  const price = KEYS[page - 1];
  if (!shelf || !price) return;
  // Only whole cells are paid for, and no more than the page still lacks: on page 3, at 2 keys a
  // cell, 7 keys open 3 cells and 6 are taken.
  const cells = Math.min(Math.floor(keys / price), CELLS - shelf.open);
  if (!hero.bag.take(key, cells * price)) return;
  shelf.open += cells;
  hero.send(BagModel, 27, grids(hero, page));
}

on(BagModel, 21, (hero, { page }) => tellPage(hero, page));

/** The free cell that comes first. */
function freeCell(items: readonly BagItem[]): number {
  const taken = new Set(items.map(({ gridIndex }) => gridIndex));
  // Gaps are filled first: with cells 0, 1 and 3 taken, this gives 2.
  return [...Array(CELLS).keys()].find((cell) => !taken.has(cell)) ?? 0;
}

// Things join the stacks of their kind; what finds no room stays where it was.
on(BagModel, 24, (hero, { lid, page }) => {
  const shelf = pageOf(hero, page);
  const item = hero.bag.find(lid);
  if (!shelf || !item) return;
  const empty = joinStacks([...shelf.items, item]);
  shelf.items = shelf.items.filter((held) => !empty.includes(held));
  // Judged after the emptied stacks are gone, and only for a remainder: an item that merged
  // completely fits even on a full page.
  const isFull = item.count > 0 && shelf.items.length >= shelf.open;
  if (isFull) {
    hero.bag.touch(item);
    hero.warn('仓库已满');
  } else hero.bag.remove(item);
  if (item.count > 0 && !isFull) {
    item.gridIndex = freeCell(shelf.items);
    shelf.items.push(item);
  }
  tellPage(hero, page);
});

on(BagModel, 25, (hero, { lid, page }) => {
  const shelf = pageOf(hero, page);
  const item = shelf?.items.find((held) => held.lid.equals(lid));
  if (!shelf || !item) return;
  const alike = [...hero.bag.items.values()].filter(({ itemId }) => itemId === item.itemId);
  const empty = joinStacks([...alike, item]);
  for (const held of alike) {
    if (empty.includes(held)) hero.bag.remove(held);
    else hero.bag.touch(held);
  }
  // The bag's free cells are read after its emptied stacks were removed, so the cells they gave up
  // count as room.
  const isFull = item.count > 0 && hero.bag.free === 0;
  if (isFull) hero.warn('背包已满');
  else shelf.items = shelf.items.filter((held) => held !== item);
  if (item.count > 0 && !isFull) hero.bag.put(item);
  tellPage(hero, page);
});

/** Tidies a page. */
on(BagModel, 28, (hero, { page }) => {
  const shelf = pageOf(hero, page);
  if (!shelf) return;
  const empty = joinStacks(shelf.items);
  shelf.items = shelf.items.filter((item) => !empty.includes(item));
  shelf.items.sort((a, b) => a.itemId - b.itemId);
  // Cells follow the sorted order without gaps, so 2, 5 and 9 become 0, 1 and 2; freeCell relies
  // on these numbers later.
  shelf.items.forEach((item, cell) => {
    item.gridIndex = cell;
  });
  tellPage(hero, page);
});
