import { ItemColumn } from '#config/rows/item';
import { type ItemCount, itemCounts, sumCounts } from '#logic/text/items';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { content } from '../content';
import { on } from '../server/messages';
import { Attribute } from '../world/balance';
import { Buff } from '../world/buffKinds';
import { happened, when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { salvage } from '../world/insets';
import { itemRow, joinStacks, stackOf } from '../world/items';
import { ofHero } from '../world/ofHero';
import { onUse, useItem } from '../world/useItem';
import { insured } from './gear/insurance';
import { unlockStorage } from './storage';
import { cards } from './trade/privileges';

when('entered', (hero) => hero.send(BagModel, 2, hero.bag.whole()));

on(BagModel, 4, (hero, { itemId, lid, count, clientParam, storagePage }) => {
  const item = hero.bag.find(lid, itemId);
  if (!item || count <= 0) hero.send(BagModel, 31, itemId);
  else if (storagePage) unlockStorage(hero, itemId, count, storagePage);
  else useItem(hero, item, count, clientParam ?? 0);
});

const KEY = 14;
/** The first page and the hand slots: a privilege opens the other pages. */
const FIRST_PAGE = 53;

/** A key opens a cell. */
onUse(KEY, (hero, _row, count) => {
  const opened = Math.max(0, Math.min(count, FIRST_PAGE - hero.bag.cells));
  if (opened === 0) hero.warn('背包的格子都打开了');
  hero.bag.cells += opened;
  const { free, cells } = hero.bag;
  hero.send(BagModel, 8, { addGridCount: opened, emptyGridCount: free, maxGridCount: cells });
  return opened;
});

/** The hand slots lie beyond the cells. */
const HAND = { first: 10_001, last: 10_005 } as const;

/** Moves an item to a cell or a hand slot: to others of its kind, or what lies there takes its place. */
on(BagModel, 33, (hero, { lid, gridIndex }) => {
  const item = hero.bag.find(lid);
  const isHand = gridIndex >= HAND.first && gridIndex <= HAND.last;
  if (!item || !(isHand || (gridIndex >= 0 && gridIndex < hero.bag.cells))) return;
  const other = [...hero.bag.items.values()].find((held) => held.gridIndex === gridIndex);
  if (other && other !== item && other.itemId === item.itemId && stackOf(item.itemId) > 1) {
    for (const empty of joinStacks([other, item])) hero.bag.remove(empty);
  } else {
    if (other) other.gridIndex = item.gridIndex;
    item.gridIndex = gridIndex;
  }
  hero.send(BagModel, 2, hero.bag.whole());
});

/** Tidies the bag: stacks together, then by kind, the better ones first. */
on(BagModel, 34, (hero) => {
  const rank = (itemId: number): number => {
    const row = itemRow(itemId);
    return row ? row[ItemColumn.kind] * 1e6 + row[ItemColumn.slot] * 1e3 - row[ItemColumn.grade] : 0;
  };
  const lying = () => [...hero.bag.items.values()].filter(({ gridIndex }) => gridIndex < HAND.first);
  for (const empty of joinStacks(lying())) hero.bag.remove(empty);
  const inCells = lying();
  inCells.sort((a, b) => rank(a.itemId) - rank(b.itemId) || a.itemId - b.itemId);
  inCells.forEach((item, cell) => {
    item.gridIndex = cell;
  });
  hero.send(BagModel, 2, hero.bag.whole());
});

/** The cause of a change, as the client knows it. */
const RECYCLED = 675;

function recycle(hero: Hero, lids: readonly Long[]): void {
  let pieces = 0;
  const worth: ItemCount[] = [];
  for (const lid of lids) {
    const special = hero.bag.specials.get(lid.toString());
    const item = special ?? hero.bag.find(lid);
    const gains = item && itemRow(item.itemId)?.[ItemColumn.recycle];
    if (!item || !gains || insured(hero).has(lid.toString())) continue;
    if ('lid' in item) {
      hero.bag.remove(item);
      salvage(hero, item);
    } else hero.bag.removeSpecial(item);
    worth.push(...itemCounts(gains).map((gain) => ({ ...gain, count: gain.count * item.count })));
    pieces += item.count;
  }
  if (pieces === 0) return;
  const share = (hero.attributes[Attribute.RECYCLING] ?? 10_000) / 10_000;
  for (const [itemId, count] of sumCounts(worth)) hero.gain(itemId, Math.floor(count * share));
  // The player is shown what they were worth.
  hero.bag.action = RECYCLED;
  happened('recycled', hero, pieces);
}
on(BagModel, 7, (hero, { lids }) => recycle(hero, lids));

// ---- what the player lets the bag recycle by itself

interface Choice {
  id: number;
  type: number;
  state: boolean;
}
/** In place of an item id: a whole category, and automatic recycling itself. */
const WHOLE_CATEGORY = 0;
const AUTOMATIC = -1;

const recycling = ofHero(() => ({ choices: [] as Choice[], auto: false, isLent: false }));

function tellRecycling(hero: Hero): void {
  const { choices, auto } = recycling(hero);
  hero.send(BagModel, 37, { recycleInfo: choices, autoRecycle: auto });
}
when('entered', tellRecycling);

const CHARM = 20;
/** The privilege that recycles for good. */
const RECYCLES = 3;

/** Charms pick up for their hero, or recycle, for a while. */
onUse(CHARM, (hero, row) => {
  const buff = Number(row[ItemColumn.useParam]);
  hero.addBuff(buff);
  if (buff !== Buff.RECYCLING) return 1;
  const kept = recycling(hero);
  const recycle = (auto: boolean): void => {
    kept.auto = kept.isLent = auto;
    tellRecycling(hero);
  };
  // Who has switched it on himself keeps it.
  if (!kept.auto) recycle(true);
  const isOver = () => kept.isLent && !hero.buffs.has(buff) && !cards(hero).has(RECYCLES);
  const { clock } = hero.world;
  const left = (hero.buffs.get(buff)?.end ?? clock.now) - clock.now;
  clock.after(left + 1000, () => isOver() && recycle(false));
  return 1;
});

const itemsOf = (category: number): number[] =>
  Object.values(content.tables.huishou)
    .flatMap((kinds) => Object.values(kinds))
    .flatMap((row) => (row?.type1 === category ? row.id : []));

on(BagModel, 36, (hero, { id, type, state }) => {
  const kept = recycling(hero);
  if (id === AUTOMATIC) Object.assign(kept, { auto: state, isLent: false });
  else {
    const ids = id === WHOLE_CATEGORY ? itemsOf(type) : [id];
    const others = kept.choices.filter((choice) => choice.type !== type || !ids.includes(choice.id));
    kept.choices = [...others, ...ids.map((itemId) => ({ id: itemId, type, state }))];
  }
  tellRecycling(hero);
});
