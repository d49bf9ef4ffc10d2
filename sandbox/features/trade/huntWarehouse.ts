/*
 * Keeps lists of finds for each hero, one list per warehouse type, and answers the client's
 * requests about them. Hunts put finds in through store; the handlers show a list, move finds to
 * the bag, sort them or turn them into their recycle value. Each change ends by sending that whole
 * list to the hero.
 */
import { ItemColumn } from '#config/rows/item';
import type { ItemCount } from '#logic/text/items';
import { HuntModel } from '#net/models/HuntModel';
import type { Long } from '#platform/Long';
import { on } from '../../server/messages';
import { happened } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { nextId } from '../../world/ids';
import { ItemKind, itemRow, stackOf } from '../../world/items';
import { ofHero } from '../../world/ofHero';

/** What hunts bring lies here until the hero takes it. */
const HUNTS = 1;

interface Find {
  uniqueId: Long;
  itemId: number;
  count: number;
}
const warehouses = ofHero(() => new Map<number, Find[]>());
/**
 * An unknown type yields a new empty list that isn't in the map, so whoever adds to it must set it
 * afterwards.
 */
const findsIn = (hero: Hero, type: number): Find[] => warehouses(hero).get(type) ?? [];

function tell(hero: Hero, type: number): void {
  const item = findsIn(hero, type).map((find) => ({ ...find, bestAttBean: undefined, jiPinBean: undefined }));
  hero.send(HuntModel, 5, { warehouseType: type, item });
}

/** Puts finds in, onto stacks of their kind where there is room. */
export function store(hero: Hero, found: readonly ItemCount[]): void {
  const finds = findsIn(hero, HUNTS);
  for (const { itemId, count } of found) {
    const isMoney = itemRow(itemId)?.[ItemColumn.kind] === ItemKind.CURRENCY;
    const most = isMoney ? Infinity : stackOf(itemId);
    // A find is never split: with a stack size of 99, 10 more don't join a stack of 95 but get
    // their own entry.
    const stack = finds.find((find) => find.itemId === itemId && find.count + count <= most);
    if (stack) stack.count += count;
    else finds.push({ uniqueId: nextId(), itemId, count });
  }
  warehouses(hero).set(HUNTS, finds);
  tell(hero, HUNTS);
}

on(HuntModel, 4, (hero, { type }) => tell(hero, type));

/** Takes finds into the bag; what that has no room for stays. */
function takeOut(hero: Hero, type: number, isWanted: (find: Find) => boolean): void {
  const finds = findsIn(hero, type);
  for (const find of finds.filter(isWanted)) {
    const left = hero.bag.add(find.itemId, find.count);
    // What add returns is taken as not fitting: of 10 with 4 returned, 6 count as gained and 4
    // stay.
    if (left < find.count) happened('gained', hero, find.itemId, find.count - left);
    find.count = left;
  }
  warehouses(hero).set(
    type,
    finds.filter(({ count }) => count > 0),
  );
  tell(hero, type);
}
export const takeAll = (hero: Hero): void => takeOut(hero, HUNTS, () => true);

on(HuntModel, 6, (hero, { type, uniqueId, all }) => {
  takeOut(hero, type, (find) => all > 0 || find.uniqueId.equals(uniqueId));
  if (all && findsIn(hero, type).length > 0) hero.warn('背包已满');
});

/** Lays the better finds in front. */
on(HuntModel, 8, (hero, { type }) => {
  const quality = ({ itemId }: Find) => itemRow(itemId)?.[ItemColumn.quality] ?? 0;
  // Sorts the stored list in place, so nothing has to be set afterwards.
  findsIn(hero, type).sort((a, b) => quality(b) - quality(a) || a.itemId - b.itemId);
  tell(hero, type);
});

on(HuntModel, 29, (hero, { type, uniqueIds }) => {
  // Finds without a recycle value stay, even when the client names them.
  const isChosen = ({ uniqueId, itemId }: Find) =>
    !!itemRow(itemId)?.[ItemColumn.recycle] && uniqueIds.some((id) => id.equals(uniqueId));
  const finds = findsIn(hero, type);
  let pieces = 0;
  for (const { itemId, count } of finds.filter(isChosen)) {
    for (let i = 0; i < count; i++) hero.gainAll(itemRow(itemId)![ItemColumn.recycle]);
    // Counts pieces, not entries: finds of 3 and 2 report 5.
    pieces += count;
  }
  warehouses(hero).set(
    type,
    finds.filter((find) => !isChosen(find)),
  );
  if (pieces > 0) happened('recycled', hero, pieces);
  tell(hero, type);
});
