/*
 * Applies the server's bag messages to the lists, counts and coins in gd.bag, and sets off what
 * follows from them: lines for the player, uses, offers of gear and redraws. setBagInfo fills the
 * state from a full listing; change works on top of it, taking coins first, then things with lists
 * of their own, then ordinary items, then removals. These steps gather lines in gd.bag.showArrs
 * and amounts in a Gains map, which are shown once all of them are done. An ordinary item is one
 * object shared by bagDic and either itemList or equipList, so later messages update it in place.
 */
import { ItemColumn } from '#config/rows/item';
import { kindOf, nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { fields, lists, numberAt } from '#logic/text/joined';
import { withAll } from '#net/backlog';
import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm, uim } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import {
  type BagItem,
  type HolyPiece,
  isHandSlot,
  isHolyGear,
  ItemKind,
  type SpecialItem,
  type Talent,
} from './BagData';
import { counted, writeLine } from './lines';
import { showResult } from './showResult';

export type BagChangeMessage = Reply<typeof BagModel, 3>;

/** What the lists of other items are. */
export const OtherList = { PET_EQUIPMENT: 10, INSCRIPTIONS: 11 } as const;

type Special = SpecialItem | Talent | HolyPiece;

/**
 * Holy pieces carry no uniqueId and go by their lid. The result is a Long object, so compare it
 * with equals: two of them with the same value are not === to each other.
 */
const keyOfSpecial = (entry: Special): Long => ('uniqueId' in entry ? entry.uniqueId : entry.lid);

/** Takes the first match out of a list. */
function take<T>(list: T[], is: (entry: T) => boolean): T | undefined {
  // Without a match findIndex gives -1, and splice(-1, 1) would take out the last entry, so that
  // case is caught first. A match is cut from the list itself, which gd.bag goes on holding.
  const place = list.findIndex(is);
  return place < 0 ? undefined : list.splice(place, 1)[0];
}

type Whole = Reply<typeof BagModel, 2>;
/** What a change has brought, by item. */
export type Gains = Map<number, number>;

const PRIVILEGE_CELLS = 192;
const SHORTCUT_COOLDOWN = 1000;
const BAG_WINDOW = 541;
/** The warehouse and the auction: what leaves the bag for them isn't spent. */
const KEEPERS = [542, 591];
const RECYCLED = 675;
/** Gains that come in bursts: windows redraw at most once in this time. */
const BURST = { action: 1018, gap: 800 };
const COIN_LINES_ELSEWHERE = 176441;
const RING_OFFER = { itemId: 1723001, window: 569 };

/** What a record keeps when it changes. */
const CHANGING = [
  'bind',
  'count',
  'gridIndex',
  'extraType',
  'extraValue',
  'itemId',
  'time',
  'business',
  'itemStarBean',
  'healStoneBean',
  'jingLianLevel',
  'refineSoulLevel',
  'jiPinBean',
  'ziZhiBean',
  'longHunMix',
  'magicWeaponAttributeRate',
  'magicWeaponBuffId',
  'gemId',
  'tiTanGemId',
  'hunDunGemId',
  'identifyBean',
  'fengyin',
] as const satisfies readonly (keyof BagItem)[];

/**
 * What change was called with, handed on unaltered to the steps for a single item.
 */
interface Change {
  action: number;
  showGains: boolean;
  checkNotices: boolean;
}

/** Takes what the server tells of the bag, and tells the windows what came, changed or went. */
export class BagNewsData extends DataBase {
  /** The client has recycled by itself: an answer that comes by then is to that. */
  makesRoomUntil = 0;
  /** Things with lists of their own. Says whether inscriptions were among them. */
  protected changeSpecials(message: BagChangeMessage): boolean {
    const others = (type: number) =>
      present(message.otherbagList).flatMap(({ typeID, itemsList }) =>
        typeID === type ? present(itemsList) : [],
      );
    // Kept in a variable because it is needed twice: for the merge, and for the answer, which is
    // true as soon as the message lists one inscription.
    const inscriptions = others(OtherList.INSCRIPTIONS);
    this.merge(gd.bag.xinfaList, message.rockList, ItemKind.SOUL_STONE);
    this.merge(gd.bag.baoshiList, message.baoShiList, ItemKind.GEM);
    this.merge(gd.bag.shoujueList, message.shouJueList, ItemKind.TALENT);
    this.merge(gd.bag.tuluList, message.tuLuBean, ItemKind.CARD);
    this.merge(gd.bag.shengZhuangEquipList, message.shengZhuangEquipList);
    this.merge(gd.bag.petEquipList, others(OtherList.PET_EQUIPMENT), ItemKind.PET_EQUIPMENT);
    this.merge(gd.bag.mingwenList, inscriptions, ItemKind.INSCRIPTION);
    return inscriptions.length > 0;
  }

  /** Takes changed entries into a list, if they are of its kind; holy gear goes by its slot. */
  private merge<T extends Special>(list: T[], changed: readonly (T | null)[], kind?: number): void {
    for (const entry of present(changed)) {
      const itemId = 'configId' in entry ? entry.configId : entry.itemId;
      const place = list.findIndex((held) => keyOfSpecial(held).equals(keyOfSpecial(entry)));
      // Has to be read before the entry is replaced. For a new entry place is -1, list[-1] is
      // undefined and the count before is 0.
      const before = list[place]?.count ?? 0;
      // Only the call for holy gear leaves out the kind; there isHolyGear decides instead.
      if (kind === undefined ? isHolyGear(itemId) : kindOf(itemId) === kind) {
        if (place >= 0) list[place] = entry;
        else list.push(entry);
      }
      // An entry brings its new total, not the difference: 2 held and 5 in the message make a line
      // for 3. Equal or smaller totals make no line.
      const more = entry.count - before;
      if (more > 0) gd.bag.showArrs.push({ gain: true, text: counted(nameOf(itemId), more) });
    }
  }

  /**
   * The lid alone doesn't tell which list holds the thing, so they are tried in turn. Of these
   * only a talent leaves a line about its loss, and only an inscription makes the answer true.
   */
  protected removeSpecial(lid: Long): boolean {
    const is = (entry: { uniqueId: Long }) => entry.uniqueId.equals(lid);
    take(gd.bag.xinfaList, is);
    take(gd.bag.baoshiList, is);
    take(gd.bag.neidanList, is);
    take(gd.bag.tuluList, is);
    take(gd.bag.petEquipList, is);
    take(gd.bag.shengZhuangEquipList, (piece) => piece.lid.equals(lid));
    const talent = take(gd.bag.shoujueList, is);
    if (talent) gd.bag.showArrs.push({ gain: false, text: `${nameOf(talent.itemId)}*1` });
    return !!take(gd.bag.mingwenList, is);
  }
  /** An item to be used as soon as it comes; 0 for none. */
  autouseId = 0;
  /**
   * Set while a burst lasts, undefined otherwise. goesOn notes that another message of the burst
   * came, pending that at least one of those changed items.
   */
  private burst?: { goesOn: boolean; pending: boolean; end(): void } | undefined;

  setBagInfo(info: Whole): void {
    gd.bag.handItems = {};
    gd.bag.emptyItemGridCount = info.emptyFastGridCount;
    gd.bag.maxItemGridCount = info.maxGridCount;
    gd.bag.addGridCount = info.addGridCount;
    gd.bag.bagDic = {};
    gd.bag.itemCount = {};
    gd.bag.coins = {};
    // The last argument is false because these are balances, not gains to be told.
    for (const { itemId, count } of present(info.coinList)) this.takeCoin(itemId, count.toNumber(), false);
    gd.bag.sendNotif(Notif.COINS);

    gd.bag.itemList = [];
    gd.bag.equipList = [];
    gd.bag.talentCardList = [];
    // Pet equipment comes only inside otherbagList, so the list must be emptied here in case the
    // message has no entry of that type.
    gd.bag.petEquipList = [];
    gd.bag.xinfaList = present(info.rockList);
    gd.bag.baoshiList = present(info.baoShiList);
    gd.bag.neidanList = present(info.neiDanList);
    gd.bag.shoujueList = present(info.shouJueList);
    gd.bag.shengZhuangEquipList = present(info.shengZhuangEquipList);
    gd.bag.tuluList = present(info.tuLuBean);
    for (const { typeID, itemsList } of present(info.otherbagList)) {
      if (typeID === OtherList.PET_EQUIPMENT) gd.bag.petEquipList = present(itemsList);
      if (typeID !== OtherList.INSCRIPTIONS) continue;
      gd.bag.mingwenList = present(itemsList);
      gd.bag.inscriptionsChanged();
    }
    for (const item of present(info.itemList)) {
      // An item without a row in the configuration is left out of lists and counts alike. change
      // skips such items too, but without logging them.
      if (!cm.item[item.itemId]) {
        console.error(`itemId + ${item.itemId}`);
        continue;
      }
      this.putIn(item);
      gd.bag.changeItemCount(null, item);
      gd.bag.updateHandItem(item);
    }
    if (gd.serv.enterComp) gd.wearOffers.checkBagEquipWear();
    withAll(({ recycling }) => recycling.buildRecycleConfig());
    gd.privilege.bag = gd.bag.maxItemGridCount >= PRIVILEGE_CELLS;
    gd.bag.sendNotif(Notif.BAG, true);
  }

  /**
   * Applies a change. Without `showGains` what comes is neither told nor used by itself; without `checkNotices` no better
   * gear is offered.
   */
  change(message: BagChangeMessage, showGains = true, checkNotices = true): void {
    const { action } = message;
    const items = present(message.itemList);
    const gains: Gains = new Map();
    // Must be emptied before the steps below, since they add their lines to it. Otherwise lines of
    // the previous message would be shown again.
    gd.bag.showArrs = [];
    gd.bag.costItemIds = {};
    this.changeCoins(message, gains);
    let inscriptions = this.changeSpecials(message);
    for (const item of items) {
      if (!cm.item[item.itemId]) continue;
      // This item comes in the ordinary list, yet its change has to set off inscriptionsChanged as
      // well.
      if (item.itemId === 2000069) inscriptions = true;
      this.changeItem(item, gains, { action, showGains, checkNotices });
    }
    // remove stands before the || on purpose: the other way round, a true inscriptions would skip
    // the call and the item would stay in the bag.
    for (const lid of message.removedIdList) inscriptions = this.remove(lid, action) || inscriptions;
    if (inscriptions) gd.bag.inscriptionsChanged();
    gd.bag.emptyItemGridCount = message.emptyFastGridCount;
    if (action === RECYCLED && clock.now < this.makesRoomUntil) {
      // Who fights meanwhile wants no window over it.
      this.makesRoomUntil = 0;
      ncm.show(gd.bag.showArrs.filter(({ gain }) => gain).map(writeLine));
    } else showResult(this, action, gd.bag.showArrs, gains);

    withAll(({ makingDots }) => makingDots.forgetCompounds());
    gd.angler.prepareCheck('makingDots', 'checkHasItemCanBeUse');
    gd.bag.tryUpdateHandItems();
    withAll(({ recycling }) => recycling.isPicking || recycling.makeRoom());
    // Only ordinary items and removed ids count as a change here; a message with nothing but coins
    // passes false.
    this.tellChange(action, items.length + message.removedIdList.length > 0);
    if (items.some(({ itemId }) => cm.item[itemId]?.[ItemColumn.craftKind] === 8)) {
      gd.angler.prepareCheck('gearDots', 'checkEquipHunDunXiangQian');
    }
  }

  private takeCoin(id: number, count: number, addLine: boolean): void {
    gd.bag.coins[id] = count;
    gd.bag.updateCoin(id, count, addLine);
  }

  private changeCoins({ coinList, action }: BagChangeMessage, gains: Gains): void {
    const coins = present(coinList);
    for (const { itemId, count } of coins) {
      // The old balance has to be read before takeCoin writes the new one. From 100 to 150 the
      // gain is 50; a balance that falls adds nothing to gains.
      const gain = count.toNumber() - gd.bag.getCount(itemId);
      if (gain > 0) gains.set(itemId, (gains.get(itemId) ?? 0) + gain);
      this.takeCoin(itemId, count.toNumber(), action !== COIN_LINES_ELSEWHERE);
    }
    if (coins.length > 0) gd.bag.sendNotif(Notif.COINS);
  }

  private putIn(item: BagItem): boolean {
    const kind = kindOf(item.itemId);
    if (kind !== ItemKind.ITEM && kind !== ItemKind.PET_ITEM && kind !== ItemKind.EQUIPMENT) {
      console.error('错误的类型', kind);
      return false;
    }
    // The list and bagDic get the same object. changeHeld relies on that: it finds the item by key
    // and alters it for both.
    (kind === ItemKind.EQUIPMENT ? gd.bag.equipList : gd.bag.itemList).push(item);
    gd.bag.bagDic[item.lid.toString()] = item;
    return true;
  }

  private changeItem(item: BagItem, gains: Gains, change: Change): void {
    const held = gd.bag.bagDic[item.lid.toString()];
    const delta = held ? this.changeHeld(held, item, change) : this.addNew(item, change);
    if (delta === undefined) return;
    const { itemId, count } = item;
    // delete says whether the item was marked as taken off, and spends the mark. Such a piece is
    // only moving back into the bag, so it counts as no gain and is not used or offered. This must
    // follow addNew, which still looks for the mark.
    if (gd.worn.takenOff.delete(item.lid.toString())) return;
    if (delta > 0) {
      gains.set(itemId, (gains.get(itemId) ?? 0) + delta);
      // Uses go by the whole stack, lines by the difference. If a stack grows from 3 to 5 and its
      // row asks for automatic use, 5 are used while gains gets 2. What is used at once gets no
      // line; what a privilege uses still does.
      const atOnce = this.usedAtOnce(item, change);
      const amount = atOnce || this.usedByPrivilege(item, change);
      if (!atOnce && change.showGains) {
        gd.bag.showArrs.push({ gain: true, text: counted(nameOf(itemId), delta) });
      }
      // One gain asks for one use: what uses itself is not offered too.
      if (amount > 0) gd.using.sendReqUseItem(amount, itemId, 0, item.lid);
      else gd.wearOffers.checkTip(item, change.action, delta);
    } else if (delta === 0 && count > 0) gd.wearOffers.checkTip(item, change.action, count);
    else if (delta < 0) gd.bag.showArrs.push({ gain: false, text: counted(nameOf(itemId), -delta) });
  }

  /**
   * Returns the difference in count, negative when some were spent. The counts are updated first,
   * while held still has its old values; after the copy both records would show the same count.
   */
  private changeHeld(held: BagItem, item: BagItem, change: Change): number {
    const delta = item.count - held.count;
    gd.bag.changeItemCount(held, item);
    // Copies into the held object instead of replacing it, so that the lists and bagDic stay in
    // step. A field missing from CHANGING keeps its old value until the bag is loaded anew.
    for (const field of CHANGING) Object.assign(held, { [field]: item[field] });
    gd.bag.updateHandItem(held);
    if (delta < 0) {
      this.startCooldown(held.itemId);
      if (isHandSlot(held.gridIndex) || uim.getUI(BAG_WINDOW))
        gd.bag.costItemIds[held.gridIndex] = held.itemId;
    }
    const offer = fields(cm.item[held.itemId]?.[ItemColumn.quickUse], '&').length;
    // Two parts in quickUse are enough for an item of any kind; a single part counts only for
    // ItemKind.ITEM.
    if (offer === 2 || (offer === 1 && kindOf(held.itemId) === ItemKind.ITEM)) {
      gd.wearOffers.checkEquipGet(held, change.checkNotices, change.action);
    }
    if (cm.item[held.itemId]?.[ItemColumn.craftKind] === 7) gd.bag.sendNotif(6, held);
    return delta;
  }

  private addNew(item: BagItem, { checkNotices, action }: Change): number | undefined {
    if (!this.putIn(item)) return undefined;
    gd.bag.changeItemCount(null, item);
    gd.bag.updateHandItem(item);
    if (!gd.worn.takenOff.has(item.lid.toString())) gd.wearOffers.checkEquipGet(item, checkNotices, action);
    return item.count;
  }

  /** How many of an item are used as soon as it comes, because the player or its row wants it so. */
  private usedAtOnce({ itemId, count }: BagItem, { showGains }: Change): number {
    // Holds for one arrival: the id is cleared and a single piece is used, however many came. This
    // works without showGains too, unlike the automatic use below.
    if (itemId === this.autouseId) {
      this.autouseId = 0;
      return 1;
    }
    return showGains && cm.item[itemId]?.[ItemColumn.autoUse] === 1 && itemId !== 405 ? count : 0;
  }

  /** How many a privilege uses for the player. */
  private usedByPrivilege({ itemId, count }: BagItem, { showGains }: Change): number {
    const isOutgrown = cm.item[itemId]?.[ItemColumn.useKind] === 1002 && gd.player.level >= 1000;
    if (!showGains || isOutgrown || !lists(gd.privilege.use, itemId)) return 0;
    // A known surplus caps the use: with 10 in the stack and a surplus of 4, 4 are used. Without
    // an entry the whole stack goes; a surplus of 0 uses none, and the item can be offered
    // instead.
    return Math.min(gd.using.itemSurplusNum[itemId] ?? count, count);
  }

  /** A shortcut key whose item was spent rests a moment. */
  private startCooldown(itemId: number): void {
    if (gd.shortcuts.itemKeys[itemId] === undefined || !cm.item[itemId]?.[ItemColumn.cooldown]) return;
    // Stores the moment at which the rest ends, not its length.
    gd.using.itemCDs[itemId] = clock.now + SHORTCUT_COOLDOWN;
    gd.player.sendNotif(Notif.SHORTCUT_USED, { type: 2, param: itemId });
  }

  /** Takes something out. Says whether it was an inscription. */
  private remove(lid: Long, action: number): boolean {
    const key = lid.toString();
    const item = gd.bag.bagDic[key];
    // What bagDic doesn't know can only be in one of the special lists, so their answer about
    // inscriptions is passed on. Everything below concerns ordinary items and ends with false.
    if (!item) return this.removeSpecial(lid);
    const { itemId, count } = item;
    const row = cm.item[itemId];
    gd.bag.changeItemCount(item, null);
    // Builds a new array, unlike take, so a reference to the list from before the removal still
    // contains the item.
    gd.bag.itemList = gd.bag.itemList.filter((held) => held !== item);
    gd.bag.equipList = gd.bag.equipList.filter((held) => held !== item);
    delete gd.bag.bagDic[key];
    gd.bag.removeHandItem(item);
    this.startCooldown(itemId);
    // A piece that is now worn has left the bag without being lost, so it gets no line, just as
    // when one of the KEEPERS windows is open.
    const isKept = !!gd.worn.getEquipByLid(lid) || KEEPERS.some((id) => uim.getUI(id));
    if (!isKept) gd.bag.showArrs.push({ gain: false, text: counted(nameOf(itemId), count) });
    // recharge is the id of a row in cm.recharge, or false for other kinds of use. The window gets
    // the row's rmb times the count: 30 with 2 pieces gives 60.
    const recharge = row?.[ItemColumn.useKind] === 12 && numberAt(row[ItemColumn.useParam], 2);
    if (recharge && action !== 29) {
      uim.show(694, { data: (cm.recharge[recharge]?.rmb ?? 0) * count, args: [] });
    }
    if (itemId === RING_OFFER.itemId && gd.offers.isCanBuyQieGeHunHuan().buyTag) uim.show(RING_OFFER.window);
    // A bound item and its unbound twin stand for each other.
    const alike = [itemId, row?.[ItemColumn.twin]];
    // The removed item is already gone from bagDic, so the search can only find another one. A
    // missing twin is undefined and matches no item id.
    const other =
      row?.[ItemColumn.quickUse] && Object.values(gd.bag.bagDic).find((held) => alike.includes(held.itemId));
    if (other) gd.wearOffers.checkEquipGet(other, true, action);
    return false;
  }

  private tellChange(action: number, changed: boolean): void {
    // The first message of a burst is told at once and starts the timer. Those that follow within
    // the gap are only noted here, and the timer tells them together: messages at 0, 300 and 600
    // give one notice at 0 and one at 800.
    if (action === BURST.action && this.burst) {
      this.burst.pending ||= changed;
      this.burst.goesOn = true;
      return;
    }
    // Windows must not miss what the burst that ends here still had to tell.
    const pending = this.burst?.pending ?? false;
    // Another action closes the burst early. Its notice below covers what was pending, so the
    // timer has nothing left to tell.
    this.burst?.end();
    this.burst = undefined;
    gd.bag.sendNotif(Notif.BAG, changed || pending);
    if (action === BURST.action) this.startBurst();
    if (action === 355) gd.bag.sendNotif(259);
    if (action === 693) gd.bag.sendNotif(Notif.BAG, changed);
  }

  private startBurst(): void {
    const burst = { goesOn: false, pending: false, end: () => {} };
    const over = () => {
      this.burst = undefined;
      // goesOn decides whether there is a second notice, pending only what it says. After a lone
      // message none is sent, and the next one with this action starts a new burst.
      if (burst.goesOn) gd.bag.sendNotif(Notif.BAG, burst.pending);
    };
    burst.end = clock.after(BURST.gap, over, this);
    this.burst = burst;
  }
}
