import { ItemColumn } from '#config/rows/item';
import { coinPair } from '#data/bag/coins';
import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import { ListedKind, takesCell } from '#logic/items/cells';
import { slotFamilies } from '#logic/gear/slots';
import { plainestFirst } from '#logic/items/traits';
import { itemCounts, sumCounts } from '#logic/text/items';
import { entries } from '#logic/text/joined';
import { Long } from '#platform/Long';
import { nextId } from './ids';
import { emptied } from './insets';
import { type BagItem, ItemKind, itemRow, newItem, stackOf } from './items';

type Change = Reply<typeof BagModel, 3>;
/** An item of a kind that has a list of its own. `data` is what such an item has besides its row. */
export interface Special {
  uniqueId: Long;
  itemId: number;
  count: number;
  level: number;
  data: { key: number; value: number }[];
}

/** Cells at the start, the last row still locked. The five hand slots are counted with them. */
const CELLS = 45;
const HANDS = 5;
const FIRST_HAND = 10_001;
/** The purses that pay for something that costs a currency, as players are told: its bound form first. */
export const pursesOf = (itemId: number): number[] => coinPair(itemId).toReversed();
export const isBoundMoney = (itemId: number): boolean => coinPair(itemId).indexOf(itemId) > 0;

const specialKinds: readonly number[] = Object.values(ListedKind);

/** Holy gear has a list of its own, too, but is a piece like others. */
export const isHoly = (itemId: number): boolean =>
  slotFamilies.isShengZhuang(itemRow(itemId)?.[ItemColumn.slot]);
const OUTSIDE = 20_001;

/** What a hero carries. Changes are gathered until they are told. */
export class Bag {
  readonly coins = new Map<number, number>();
  readonly items = new Map<string, BagItem>();
  readonly specials = new Map<string, Special>();
  /** Why the next changes happen, as the client knows it; it decides how it shows them. */
  action = 1;
  cells = CELLS;
  private readonly changed = new Set<string>();
  private readonly changedCoins = new Set<number>();
  /** The money that was spent since changes were told. */
  readonly spent = new Set<number>();
  /** All money that ever went out, by its kind. */
  readonly outlay = new Map<number, number>();
  private removed: Long[] = [];
  /** What lay in the hand slots last: more of it goes there again. */
  private readonly usedUp = new Map<number, number>();

  get free(): number {
    return this.freeWithout([]);
  }

  /** The cells that are free once these have gone. */
  freeWithout(gone: readonly BagItem[]): number {
    const inCells = [...this.items.values()].filter(
      (item) => item.gridIndex < FIRST_HAND && !gone.includes(item),
    );
    return this.cells - HANDS - inCells.length;
  }

  /** Whether another item of a kind can lie here. */
  hasRoom(itemId: number): boolean {
    return this.free > 0 || !takesCell(itemRow(itemId));
  }

  /** Whether so many find room on the stacks that lie here. */
  canStack(itemId: number, count: number): boolean {
    const stack = stackOf(itemId);
    const held = [...this.items.values()].filter((item) => item.itemId === itemId);
    return held.reduce((room, item) => room + Math.max(0, stack - item.count), 0) >= count;
  }

  /** Whether so many find room, in a cell or on the stacks of their kind. */
  takes(itemId: number, count: number): boolean {
    return this.hasRoom(itemId) || this.canStack(itemId, count);
  }

  get hasChanges(): boolean {
    return this.changed.size + this.changedCoins.size + this.removed.length > 0;
  }

  private coinsFor(itemId: number): number {
    return pursesOf(itemId).reduce((sum, purse) => sum + (this.coins.get(purse) ?? 0), 0);
  }

  /** How many of an item there are to pay with; a currency and its bound form count together. */
  count(itemId: number): number {
    let sum = this.coinsFor(itemId);
    for (const held of [...this.items.values(), ...this.specials.values()]) {
      if (held.itemId === itemId) sum += held.count;
    }
    return sum;
  }

  /** Puts items in. Gives how many had no room. */
  add(itemId: number, count: number): number {
    const kind = itemRow(itemId)?.[ItemColumn.kind];
    if (!kind || count <= 0) return 0;
    if (kind === ItemKind.CURRENCY) {
      this.coins.set(itemId, (this.coins.get(itemId) ?? 0) + count);
      this.changedCoins.add(itemId);
      return 0;
    }
    if (specialKinds.includes(kind)) {
      this.addSpecial(itemId, count);
      return 0;
    }
    const stack = stackOf(itemId);
    let left = count;
    for (const held of this.items.values()) {
      if (left === 0) break;
      if (held.itemId !== itemId || held.count >= stack) continue;
      const more = Math.min(left, stack - held.count);
      held.count += more;
      left -= more;
      this.changed.add(held.lid.toString());
    }
    while (left > 0 && this.hasRoom(itemId)) {
      const more = Math.min(left, stack);
      this.put(newItem(itemId, more, 0));
      left -= more;
    }
    return left;
  }

  /** Puts one certain item into a cell; if that is taken, into the hand slot that has run out of it, or into the first free cell. */
  put(item: BagItem, cell?: number): void {
    const taken = new Set([...this.items.values()].map(({ gridIndex }) => gridIndex));
    const hands = [...this.usedUp].flatMap(([hand, itemId]) => (itemId === item.itemId ? hand : []));
    item.gridIndex = [cell, ...hands].find((one) => one !== undefined && !taken.has(one)) ?? 0;
    while (taken.has(item.gridIndex)) item.gridIndex++;
    if (isHoly(item.itemId)) item.gridIndex = OUTSIDE;
    this.items.set(item.lid.toString(), item);
    this.changed.add(item.lid.toString());
    // It may have gone and come back before anybody was told.
    this.removed = this.removed.filter((lid) => !lid.equals(item.lid));
  }

  /** Lays an item on the stacks of its kind, or into a cell if it doesn't fit there. */
  lay(item: BagItem): void {
    if (this.canStack(item.itemId, item.count)) this.add(item.itemId, item.count);
    else this.put(item);
  }

  /** The item with a unique id; without one, the first of its kind. */
  find(lid: Long | null | undefined, itemId = 0): BagItem | undefined {
    if (lid && !lid.isZero()) return this.items.get(lid.toString());
    return [...this.items.values()].find((item) => item.itemId === itemId);
  }

  /** Tells of an item that has itself changed. */
  touch(item: BagItem): void {
    this.changed.add(item.lid.toString());
  }

  /** Takes some of one certain item. */
  takeFrom(item: BagItem, count: number): void {
    item.count -= count;
    if (item.count > 0) this.changed.add(item.lid.toString());
    else {
      if (item.gridIndex >= FIRST_HAND && item.gridIndex < FIRST_HAND + HANDS)
        this.usedUp.set(item.gridIndex, item.itemId);
      this.remove(item);
    }
  }

  remove(item: BagItem): void {
    const uid = item.lid.toString();
    if (!this.items.delete(uid)) return;
    this.changed.delete(uid);
    this.removed.push(item.lid);
  }

  /** Takes some of one certain item out, as an item of its own. */
  split(item: BagItem, count: number): BagItem {
    if (count >= item.count) {
      this.remove(item);
      return item;
    }
    this.takeFrom(item, count);
    return { ...item, lid: nextId(), count };
  }

  /** Takes money from some of the purses, in their order. Gives what came from each; nothing when it is too little. */
  spend(purses: readonly number[], count: number): [itemId: number, count: number][] | undefined {
    const held = purses.map((purse) => this.coins.get(purse) ?? 0);
    if (held.reduce((sum, coins) => sum + coins, 0) < count) return undefined;
    let left = count;
    return purses.map((purse, place) => {
      const spent = Math.min(held[place]!, left);
      left -= spent;
      if (spent > 0) {
        this.coins.set(purse, held[place]! - spent);
        this.changedCoins.add(purse);
        this.spent.add(purse);
        this.outlay.set(purse, (this.outlay.get(purse) ?? 0) + spent);
      }
      return [purse, spent];
    });
  }

  /** Takes items or currency, all or nothing. */
  take(itemId: number, count: number): boolean {
    if (this.count(itemId) < count) return false;
    const paid = Math.min(this.coinsFor(itemId), count);
    this.spend(pursesOf(itemId), paid);
    let left = count - paid;
    // Of gear the plainest pieces pay.
    const held = [...this.items.values()].filter((item) => item.itemId === itemId).sort(plainestFirst);
    for (const item of held) {
      if (left === 0) break;
      const spent = Math.min(item.count, left);
      this.takeFrom(item, spent);
      left -= spent;
      if (item.count === 0) for (const inset of emptied(item)) this.add(inset, 1);
    }
    for (const [uid, item] of this.specials) {
      if (item.itemId !== itemId || left === 0) continue;
      const spent = Math.min(item.count, left);
      item.count -= spent;
      left -= spent;
      if (item.count > 0) this.changed.add(uid);
      else this.removeSpecial(item);
    }
    return true;
  }

  /** Pays a price, "item#count&item#count"; of several "|"-joined ones any that is held. */
  pay(price: string): boolean {
    if (!price) return true;
    const prices = entries(price, '|').map((one) => [...sumCounts(itemCounts(one))]);
    const payable = prices.find((items) => items.every(([itemId, count]) => this.count(itemId) >= count));
    for (const [itemId, count] of payable ?? []) this.take(itemId, count);
    return payable !== undefined;
  }

  /** What is told to whom can't pay: money is named. */
  lackOf(price: string): string {
    const [lack] = itemCounts(entries(price, '|')[0]).filter(
      ({ itemId, count }) => this.count(itemId) < count,
    );
    const row = itemRow(lack?.itemId ?? 0);
    return row?.[ItemColumn.kind] === ItemKind.CURRENCY ? `${row[ItemColumn.name]}不足` : '材料不足';
  }

  /** Everything, as a login tells it. */
  whole(): Reply<typeof BagModel, 2> {
    this.forget();
    const all = this.lists([...this.coins.keys()], [...this.items.keys(), ...this.specials.keys()]);
    return { ...all, maxGridCount: this.cells, addGridCount: 0, neiDanList: [] };
  }

  /** What has changed since the last time. */
  changes(): Change {
    const change = {
      ...this.lists([...this.changedCoins], [...this.changed]),
      action: this.action,
      removedIdList: this.removed,
    };
    this.forget();
    return change;
  }

  private forget(): void {
    this.changed.clear();
    this.changedCoins.clear();
    this.spent.clear();
    this.removed = [];
    this.action = 1;
  }

  /** Puts one certain item of such a kind in, or tells anew what has changed on it. */
  putSpecial(item: Special): void {
    this.specials.set(item.uniqueId.toString(), item);
    this.changed.add(item.uniqueId.toString());
  }

  removeSpecial({ uniqueId }: Special): void {
    const uid = uniqueId.toString();
    if (!this.specials.delete(uid)) return;
    this.changed.delete(uid);
    this.removed.push(uniqueId);
  }

  private addSpecial(itemId: number, count: number): void {
    const stack = stackOf(itemId);
    for (let left = count; left > 0; ) {
      const held = [...this.specials.values()].find((item) => item.itemId === itemId && item.count < stack);
      const item = held ?? { uniqueId: nextId(), itemId, count: 0, level: 1, data: [] };
      const more = Math.min(left, stack - item.count);
      item.count += more;
      left -= more;
      this.putSpecial(item);
    }
  }

  private lists(coins: readonly number[], uids: readonly string[]) {
    const special = (kind: number) =>
      uids.flatMap((uid) => {
        const item = this.specials.get(uid);
        return item && itemRow(item.itemId)?.[ItemColumn.kind] === kind ? item : [];
      });
    const records = (kind: number) =>
      special(kind).map(({ itemId, ...item }) => ({ ...item, configId: itemId }));
    return {
      emptyFastGridCount: this.free,
      coinList: coins.map((itemId) => ({ itemId, count: Long.fromNumber(this.coins.get(itemId) ?? 0) })),
      rockList: records(ListedKind.SOUL),
      baoShiList: records(ListedKind.GEM),
      shouJueList: special(ListedKind.TALENT).map((item) => ({ ...item, index: 0 })),
      tuLuBean: records(ListedKind.CARD),
      shengZhuangEquipList: uids.flatMap((uid) => {
        const item = this.items.get(uid);
        return item && isHoly(item.itemId) ? item : [];
      }),
      otherbagList: [ListedKind.PET_GEAR, ListedKind.INSCRIPTION].flatMap((typeID) => {
        const itemsList = records(typeID);
        return itemsList.length > 0 ? { typeID, itemsList } : [];
      }),
      itemList: uids.flatMap((uid) => {
        const item = this.items.get(uid);
        return item && !isHoly(item.itemId) ? item : [];
      }),
    };
  }
}
