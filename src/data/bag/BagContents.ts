import { ItemColumn } from '#config/rows/item';
import { checkCostItems } from '#logic/items/costs';
import { cloneItem } from '#logic/gear/equipment';
import { ExtraType, extraValue } from '#logic/items/extras';
import type { BagEquipGridData } from '#logic/items/GridData';
import { kindOf, slotOf, worn } from '#logic/items';
import { slotFamilies } from '#logic/gear/slots';
import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { cm, gd, ncm } from '#registry';
import { BagCoins } from './BagCoins';

type Whole = Reply<typeof BagModel, 2>;
export type BagItem = NonNullable<Whole['itemList'][number]>;
export type SpecialItem = NonNullable<Whole['rockList'][number]>;
export type Talent = NonNullable<Whole['shouJueList'][number]>;
export type HolyPiece = NonNullable<Whole['shengZhuangEquipList'][number]>;

/** What kind of thing an item is. */
export const ItemKind = {
  COIN: 1,
  EQUIPMENT: 2,
  ITEM: 3,
  SOUL_STONE: 5,
  TALENT: 7,
  GEM: 8,
  CARD: 9,
  PET_EQUIPMENT: 10,
  INSCRIPTION: 11,
  /** For demon pets; else like an ordinary item. */
  PET_ITEM: 1003,
} as const;

type Parallel = readonly number[] | null | undefined;

const countOf = (list: readonly { count: number }[]): number =>
  list.reduce((sum, entry) => sum + entry.count, 0);

/** What the hero carries, and how much of it. */
export class BagContents extends BagCoins {
  /** Items and equipment by their unique id, and in the order in which they came. */
  bagDic: Record<string, BagItem> = {};
  itemList: BagItem[] = [];
  equipList: BagItem[] = [];
  /** Things with lists of their own. They count by item, not by cell. */
  xinfaList: SpecialItem[] = [];
  baoshiList: SpecialItem[] = [];
  neidanList: SpecialItem[] = [];
  tuluList: SpecialItem[] = [];
  petEquipList: SpecialItem[] = [];
  mingwenList: SpecialItem[] = [];
  talentCardList: SpecialItem[] = [];
  shoujueList: Talent[] = [];
  shengZhuangEquipList: HolyPiece[] = [];
  /** The counts of items and equipment by item id. */
  itemCount: Record<number, number> = {};

  /**
   * How many of an item are held. Bound and unbound ones, and a currency and its bound form, count together with
   * `withLinked`. With one of the two list flags off, of equipment only the pieces in the bag count; with `withWorn` also
   * those on the body.
   */
  getCount(itemId: number, withLinked = false, listFlagA = true, listFlagB = true, withWorn = false): number {
    const row = cm.item[itemId];
    if (!row) return 0;
    const kind = row[ItemColumn.kind];
    if (kind === ItemKind.COIN) return this.coinCount(itemId, withLinked);
    const special = this.specialCount(kind, itemId);
    if (special !== undefined) return special;

    const twin = row[ItemColumn.twin];
    const linked = withLinked && twin && twin !== itemId ? (this.itemCount[twin] ?? 0) : 0;
    if (kind === ItemKind.EQUIPMENT && !(listFlagA && listFlagB)) {
      const inBag = this.itemCount[itemId] ? this.equipList.filter((piece) => piece.itemId === itemId) : [];
      return countOf(inBag) + linked;
    }
    return (this.itemCount[itemId] ?? 0) + linked + (withWorn ? this.wornCount(itemId, twin) : 0);
  }

  private specialCount(kind: number, itemId: number): number | undefined {
    const lists: Record<number, SpecialItem[]> = {
      [ItemKind.SOUL_STONE]: this.xinfaList,
      [ItemKind.GEM]: this.baoshiList,
      [ItemKind.INSCRIPTION]: this.mingwenList,
      [ItemKind.CARD]: this.tuluList,
      [ItemKind.PET_EQUIPMENT]: this.petEquipList,
    };
    const list = lists[kind];
    if (list) return countOf(list.filter(({ configId }) => configId === itemId));
    if (kind === ItemKind.TALENT)
      return countOf(this.shoujueList.filter((talent) => talent.itemId === itemId));
    return isHolyGear(itemId)
      ? countOf(this.shengZhuangEquipList.filter((piece) => piece.itemId === itemId))
      : undefined;
  }

  /** The piece worn in the item's slot, and for rings and bracelets in the second one. */
  private wornCount(itemId: number, twin: number): number {
    const slot = slotOf(itemId);
    const here = worn(slot)?.itemId;
    const second = slot === 2 ? worn(9) : slot === 3 ? worn(10) : undefined;
    return (
      Number(here === itemId) +
      Number(!!twin && twin !== itemId && here === twin) +
      Number(second?.itemId === itemId)
    );
  }

  /** Takes the old record out of the counts and puts the new one in. */
  changeItemCount(old: BagItem | null, now: BagItem | null): void {
    if (old) {
      const left = (this.itemCount[old.itemId] ?? 0) - old.count;
      if (left > 0) this.itemCount[old.itemId] = left;
      else delete this.itemCount[old.itemId];
    }
    if (now) this.itemCount[now.itemId] = (this.itemCount[now.itemId] ?? 0) + now.count;
  }

  /** The unique id of the first record of an item. */
  getLidFromItemId(itemId: number): Long | undefined {
    const list = kindOf(itemId) === ItemKind.EQUIPMENT ? this.equipList : this.itemList;
    return list.find((item) => item.itemId === itemId)?.lid;
  }

  getItemDataByLid(lid: Long): BagItem | null {
    return this.equipList.find((piece) => piece.lid.equals(lid)) ?? null;
  }

  checkEquipBool(itemId: number): boolean {
    return this.equipList.some((piece) => piece.itemId === itemId);
  }

  /** The equipment held for a slot. */
  getSubtype(slot: number): BagItem[] {
    return this.equipList.filter(({ itemId }) => slotOf(itemId) === slot);
  }

  /** Copies of the items of a second kind. */
  getListByType2(kind: number): BagEquipGridData[] {
    return this.itemList.filter((item) => secondKind(item) === kind).map(cloneItem);
  }

  /** Whether several of an item lie in one cell. */
  checkItemOverlying(itemId: number): boolean {
    return (cm.item[itemId]?.[ItemColumn.stack] ?? 0) > 1;
  }

  getBadMarkId = (types: Parallel, values: Parallel) => extraValue(ExtraType.badMark, types, values);
  getMohunId = (types: Parallel, values: Parallel) => extraValue(ExtraType.mohun, types, values);
  getShenbingBoxid = (types: Parallel, values: Parallel) => extraValue(ExtraType.shenbingBox, types, values);
  getShenbingPercent = (types: Parallel, values: Parallel) =>
    extraValue(ExtraType.shenbingPercent, types, values);

  /** Whether a cost ("id#count&id#count") is held, bound items counted. */
  checkEnoughCost(cost: string, showMessage = false): boolean {
    const enough = checkCostItems(cost, true);
    if (!enough && showMessage) ncm.err('消耗材料不足！');
    return enough;
  }

  /** Inscriptions have a page of their own. */
  protected inscriptionsChanged(): void {
    gd.mingwenData.sendNotif(668);
  }
}

const secondKind = ({ itemId }: BagItem): number => cm.item[itemId]?.[ItemColumn.secondKind] ?? 0;

export const isHolyGear = (itemId: number): boolean => slotFamilies.isShengZhuang(slotOf(itemId));
