/*
 * Builds the bag message a server would send and hands it to the bag news. Plain ids or partial
 * items first become full items, then are parted by the kind in their config rows, and gear that
 * counts as holy goes by its own test. The config rows and the data objects must therefore stand
 * before the bag is filled.
 */
import { ItemColumn } from '#config/rows/item';
import { type BagItem, isHolyGear, ItemKind } from '#data/bag/BagData';
import { OtherList } from '#data/bag/BagNewsData';
import { record } from '#net/fields';
import { BagModel } from '#net/models/BagModel';
import { bagItem } from '#net/records/items';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import { blank, blankReply } from '../../sandbox/server/blank';

/**
 * A bare number is one piece of that item; the fields of an object override the defaults, its
 * unique id and cell too.
 */
type Held = number | (Partial<BagItem> & { itemId: number });

/** Items by their ids, one a cell. Their unique ids count from 1. */
export const items = (...held: Held[]): BagItem[] =>
  held.map((one, i) => ({
    ...blank(record(bagItem)),
    lid: Long.fromNumber(i + 1),
    count: 1,
    gridIndex: i,
    ...(typeof one === 'number' ? { itemId: one } : one),
  }));

/** Gives the hero a bag with these items, and nothing else: each lies in the list of its kind. */
export function fillBag(...held: Held[]): void {
  // Numbered before they are parted, so unique ids run on across the lists and the cells within
  // one list may have gaps.
  const all = items(...held);
  const ofKind = (kind: number) => all.filter(({ itemId }) => cm.item[itemId]?.[ItemColumn.kind] === kind);
  const special = (kind: number) =>
    ofKind(kind).map(({ itemId, lid, count }) => {
      return { uniqueId: lid, configId: itemId, count, level: 0, data: [] };
    });
  const lists: readonly number[] = [ItemKind.COIN, ItemKind.SOUL_STONE, ItemKind.GEM, ItemKind.CARD];
  const others: readonly number[] = [ItemKind.PET_EQUIPMENT, ItemKind.INSCRIPTION];
  const holy = all.filter(({ itemId }) => isHolyGear(itemId));
  const ordinary = all.filter(({ itemId }) => {
    // An item without a config row counts as kind 0 here, while ofKind finds it for no kind.
    const kind = cm.item[itemId]?.[ItemColumn.kind] ?? 0;
    return !lists.includes(kind) && !others.includes(kind) && !isHolyGear(itemId);
  });
  // Only ordinary items take up the 48 fast cells: three of them leave 45 empty.
  gd.bagNews.setBagInfo({
    ...blankReply(BagModel, 2),
    maxGridCount: 53,
    emptyFastGridCount: 48 - ordinary.length,
    itemList: ordinary,
    coinList: ofKind(ItemKind.COIN).map(({ itemId, count }) => ({ itemId, count: Long.fromNumber(count) })),
    rockList: special(ItemKind.SOUL_STONE),
    baoShiList: special(ItemKind.GEM),
    shengZhuangEquipList: holy,
    tuLuBean: special(ItemKind.CARD),
    otherbagList: [
      { typeID: OtherList.PET_EQUIPMENT, itemsList: special(ItemKind.PET_EQUIPMENT) },
      { typeID: OtherList.INSCRIPTIONS, itemsList: special(ItemKind.INSCRIPTION) },
    ],
  });
}
