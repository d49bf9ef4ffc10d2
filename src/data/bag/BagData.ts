import { ItemColumn } from '#config/rows/item';
import { cloneItem } from '#logic/gear/equipment';
import { slotFamilies } from '#logic/gear/slots';
import { kindOf, nameOf, slotOf, worn } from '#logic/items';
import { checkCostItems } from '#logic/items/costs';
import { ExtraType, extraValue } from '#logic/items/extras';
import type { BagEquipGridData } from '#logic/items/GridData';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { cm, gd, ncm } from '#registry';
import { Notif } from '../Notif';
import { type CoinField, coinFields, coinPair, silentCoins, WithCoins } from './coins';
import type { BagLine } from './lines';

type BoxReward = Reply<typeof BagModel, 15>;

const FIRST = 10001;
const COUNT = 5;

export const isHandSlot = (gridIndex: number): boolean => gridIndex >= FIRST && gridIndex < FIRST + COUNT;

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

const secondKind = ({ itemId }: BagItem): number => cm.item[itemId]?.[ItemColumn.secondKind] ?? 0;

export const isHolyGear = (itemId: number): boolean => slotFamilies.isShengZhuang(slotOf(itemId));

/** What the hero carries: things, coins, the slots at hand, and the room that is left. */
export class BagData extends WithCoins {
  /** What the last box of an item gave. */
  boxReward: Record<number, BoxReward> = {};
  /** The item that lends its buff, and the server second at which it ends. */
  playGold?: Reply<typeof BagModel, 47>;
  exchangeNum = 0;
  /** How many of each gift of a choice box are chosen. */
  giftBagOpenInfo: { itemId: number; count: number }[] = [];
  giftBagOpenNum = 0;
  giftBagOpenMaxNum = 0;
  /** What items have counted in kills. */
  killMonsters: Reply<typeof BagModel, 42> = [];

  // What windows remember while the player stays logged in.
  longhuangEffHide = false;
  bagLuckyWheelShowEff = true;
  bagRandomBoxShowEff = true;
  showDiscardAlert = true;
  bagFullTipTag = true;

  updateExchange(count: number): void {
    this.exchangeNum = count;
    this.sendNotif(250);
  }

  updateQStarNum(message: {
    itemStarBean?: { lid: Parameters<BagData['getItemDataByLid']>[0] } | undefined;
  }): void {
    const stars = message.itemStarBean;
    const piece = stars && this.getItemDataByLid(stars.lid);
    if (piece) Object.assign(piece, { itemStarBean: stars });
    this.sendNotif(Notif.STARS, message);
  }

  updateEquipJingLianLv(message: { lid: Parameters<BagData['getItemDataByLid']>[0]; level: number }): void {
    const piece = this.getItemDataByLid(message.lid);
    if (piece) piece.jingLianLevel = message.level;
    this.sendNotif(Notif.REFINED, message);
  }

  updateGiftBagOpenInfo(itemId: number, count: number): void {
    for (const gift of this.giftBagOpenInfo) if (gift.itemId === itemId) gift.count = count;
    this.giftBagOpenNum = this.giftBagOpenInfo.reduce((sum, gift) => sum + gift.count, 0);
    this.sendNotif(704);
  }

  changeKillmonster(kills: Reply<typeof BagModel, 42>): void {
    this.killMonsters = kills;
  }

  /** The transport of the old town has answered; the teleport itself comes as a map message. */
  checkLuoyangDeliver(_answer?: unknown): void {}
  coins: Record<number, number> = {};
  /** What the change being worked on tells the player. */
  showArrs: BagLine[] = [];

  get allgold(): number {
    return this.gold + this.binding_gold;
  }

  get allmoney(): number {
    return this.money + this.binding_money;
  }

  /** Takes a currency's new value; unknown ids have no field and tell nothing. */
  updateCoin(id: number, value: number, addLine = true): void {
    const field: CoinField | undefined = coinFields[id as keyof typeof coinFields];
    if (!field) return;
    const change = value - this[field];
    this[field] = value;
    if (!addLine || change === 0 || silentCoins.includes(id)) return;
    this.showArrs.push({ gain: change > 0, text: `${nameOf(id)} *${Math.abs(change)}` });
  }

  protected coinCount(id: number, withBound: boolean): number {
    const ids = withBound ? coinPair(id) : [id];
    return ids.reduce((sum, coin) => sum + (this.coins[coin] ?? 0), 0);
  }
  readonly handItemGridStartIndex = FIRST;
  readonly handItemCount = COUNT;
  handItems: Record<number, BagItem> = {};
  /** Items of which some was just spent, by their cells: these show it once. */
  costItemIds: Record<number, number | undefined> = {};
  private emptied: { itemId: number; gridIndex: number }[] = [];

  /** Puts a record that lies in a quick slot there, and takes it out of the one that it left. */
  updateHandItem(record: BagItem): void {
    const { gridIndex } = record;
    if (this.handItems[gridIndex] === record) return;
    this.takeOut(record);
    if (isHandSlot(gridIndex)) this.handItems[gridIndex] = record;
  }

  /** The record is gone; its slot may take another stack of the item. */
  removeHandItem(record: BagItem): void {
    const gridIndex = this.takeOut(record);
    if (gridIndex) this.emptied.push({ itemId: record.itemId, gridIndex });
  }

  /** Asks for more of what has run out in a quick slot. */
  tryUpdateHandItems(): void {
    for (const { itemId, gridIndex } of this.emptied.splice(0)) {
      const more = this.itemList.find((item) => item.itemId === itemId && !isHandSlot(item.gridIndex));
      if (more && !this.handItems[gridIndex]) BagModel.ins().send33(more.lid, gridIndex);
    }
  }

  /** Whether a cell shows that some of its item was just spent; it answers so once. */
  checkIsCostByItemId(itemId: number, gridIndex: number): boolean {
    if (this.costItemIds[gridIndex] !== itemId) return false;
    delete this.costItemIds[gridIndex];
    return true;
  }

  private takeOut(record: BagItem): number {
    for (const [gridIndex, held] of Object.entries(this.handItems)) {
      if (held !== record) continue;
      delete this.handItems[Number(gridIndex)];
      return Number(gridIndex);
    }
    return 0;
  }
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
  inscriptionsChanged(): void {
    withAll(({ mingwenData }) => mingwenData.sendNotif(668));
  }
  readonly allItemGridCount = 61;
  /** Items that unlock warehouse cells. */
  readonly kongjianyaoshis: readonly number[] = [20009067, 20008067];
  emptyItemGridCount = 0;
  maxItemGridCount = 0;
  addGridCount = 0;

  /** Before the bag has come nothing is known of it. */
  get isFull(): boolean {
    return this.maxItemGridCount > 0 && this.emptyItemGridCount === 0;
  }

  /** Cells of the bag that keys can still unlock. */
  get lockedGridCount(): number {
    return Math.max(0, this.allItemGridCount - this.maxItemGridCount);
  }

  changeAddCount(message: Reply<typeof BagModel, 8>): void {
    this.addGridCount = message.addGridCount;
    this.emptyItemGridCount = message.emptyGridCount;
    this.maxItemGridCount = message.maxGridCount;
    this.sendNotif(Notif.BAG_SIZE, message.addGridCount);
  }

  /** Whether one of the two rows of the cosmos bag is unlocked. */
  qianKunDaiOpen(level: number): boolean {
    const free = this.maxItemGridCount - 5 - 48 - (gd.privilege.bag ? 48 : 0);
    return level === 0 ? free >= 48 : level === 1 && free >= 96;
  }
}
