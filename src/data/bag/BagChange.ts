/*
 * Keeps the player's bag in step with the server. `setBagInfo` replaces all lists, counts and
 * coins at login; `change` then applies one message at a time: coins, special lists, changed
 * items, removed items. While it does so it gathers gains and text lines, and only afterwards
 * shows them, asks for red dot checks and tells the windows. A record is shared by `bagDic`, keyed
 * by `lid`, and by `itemList` or `equipList`, so it is changed in place, and each change of it
 * must also pass through `changeItemCount`.
 */
import { ItemColumn } from '#config/rows/item';
import { kindOf, nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { fields, lists, numberAt } from '#logic/text/joined';
import type { Reply } from '#net/defineModel';
import type { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { clock } from '#platform/services/Clock';
import { cm, gd, ncm, uim } from '#registry';
import { Notif } from '../Notif';
import { type BagItem, ItemKind } from './BagContents';
import { type BagChangeMessage, OtherList, BagSpecials } from './BagSpecials';
import { isHandSlot } from './HandSlots';
import { counted, writeLine } from './lines';
import { showResult } from './showResult';

type Whole = Reply<typeof BagModel, 2>;
/** What a change has brought, by item. */
export type Gains = Map<number, number>;

const PRIVILEGE_CELLS = 192;
/**
 * In milliseconds, as it is added to `clock.now`.
 */
const SHORTCUT_COOLDOWN = 1000;
const BAG_WINDOW = 541;
/** The warehouse and the auction: what leaves the bag for them isn't spent. */
const KEEPERS = [542, 591];
const RECYCLED = 675;
/** Gains that come in bursts: windows redraw at most once in this time. */
const BURST = { action: 1018, gap: 800 };
/**
 * Coin changes with this action are taken over without a text line.
 */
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

/** Takes the whole bag at login, and every change of it. */
export class BagChange extends BagSpecials {
  /** An item to be used as soon as it comes; 0 for none. */
  autouseId = 0;
  /**
   * Exists only while the gap after a burst message runs. `goesOn` says that another such message
   * came meanwhile, `pending` that one of them changed items, and `end` stops the timer.
   */
  private burst?: { goesOn: boolean; pending: boolean; end(): void } | undefined;

  /**
   * Everything is emptied before it is filled, since the counts are built up item by item and
   * would otherwise include those of an earlier login.
   */
  setBagInfo(info: Whole): void {
    this.handItems = {};
    this.emptyItemGridCount = info.emptyFastGridCount;
    this.maxItemGridCount = info.maxGridCount;
    this.addGridCount = info.addGridCount;
    this.bagDic = {};
    this.itemCount = {};
    this.coins = {};
    for (const { itemId, count } of present(info.coinList)) this.takeCoin(itemId, count.toNumber(), false);
    this.sendNotif(Notif.COINS);

    this.itemList = [];
    this.equipList = [];
    this.talentCardList = [];
    this.petEquipList = [];
    this.xinfaList = present(info.rockList);
    this.baoshiList = present(info.baoShiList);
    this.neidanList = present(info.neiDanList);
    this.shoujueList = present(info.shouJueList);
    this.shengZhuangEquipList = present(info.shengZhuangEquipList);
    this.tuluList = present(info.tuLuBean);
    for (const { typeID, itemsList } of present(info.otherbagList)) {
      if (typeID === OtherList.PET_EQUIPMENT) this.petEquipList = present(itemsList);
      if (typeID !== OtherList.INSCRIPTIONS) continue;
      this.mingwenList = present(itemsList);
      this.inscriptionsChanged();
    }
    // An item without a row in the table is reported and left out; the rest of the bag still
    // loads.
    for (const item of present(info.itemList)) {
      if (!cm.item[item.itemId]) {
        console.error(`itemId + ${item.itemId}`);
        continue;
      }
      this.putIn(item);
      this.changeItemCount(null, item);
      this.updateHandItem(item);
    }
    if (gd.serv.enterComp) this.checkBagEquipWear();
    this.buildRecycleConfig();
    gd.privilege.bag = this.maxItemGridCount >= PRIVILEGE_CELLS;
    this.sendNotif(Notif.BAG, true);
  }

  /**
   * Applies a change. Without `showGains` what comes is neither told nor used by itself; without `checkNotices` no better
   * gear is offered.
   */
  change(message: BagChangeMessage, showGains = true, checkNotices = true): void {
    const { action } = message;
    const items = present(message.itemList);
    const gains: Gains = new Map();
    this.showArrs = [];
    this.costItemIds = {};
    // Lines and spent ids belong to a single message, so both were emptied above before anything
    // here can add to them.
    this.changeCoins(message, gains);
    let inscriptions = this.changeSpecials(message);
    for (const item of items) {
      if (!cm.item[item.itemId]) continue;
      if (item.itemId === 2000069) inscriptions = true;
      this.changeItem(item, gains, { action, showGains, checkNotices });
    }
    // `remove` stands before the `||` on purpose: the other way round, the first inscription found
    // would keep all later items from being removed.
    for (const lid of message.removedIdList) inscriptions = this.remove(lid, action) || inscriptions;
    if (inscriptions) this.inscriptionsChanged();
    this.emptyItemGridCount = message.emptyFastGridCount;
    if (action === RECYCLED && clock.now < this.makesRoomUntil) {
      // Who fights meanwhile wants no window over it.
      this.makesRoomUntil = 0;
      // Only the gains are told here; the recycled pieces also left lines, which are dropped.
      ncm.show(this.showArrs.filter(({ gain }) => gain).map(writeLine));
    } else showResult(this, action, this.showArrs, gains);

    // Comes before the windows are told, so that one that redraws doesn't get the answer for the
    // old bag.
    gd.angler.forgetCompounds();
    gd.angler.prepareCheck('checkHasItemCanBeUse');
    this.tryUpdateHandItems();
    if (!this.isPicking) this.makeRoom();
    // A message with coins alone passes false, as no item came, changed or left.
    this.tellChange(action, items.length + message.removedIdList.length > 0);
    if (items.some(({ itemId }) => cm.item[itemId]?.[ItemColumn.craftKind] === 8)) {
      gd.angler.prepareCheck('checkEquipHunDunXiangQian');
    }
  }

  private takeCoin(id: number, count: number, addLine: boolean): void {
    this.coins[id] = count;
    this.updateCoin(id, count, addLine);
  }

  private changeCoins({ coinList, action }: BagChangeMessage, gains: Gains): void {
    const coins = present(coinList);
    for (const { itemId, count } of coins) {
      // The server sends the new total, so the gain has to be worked out before `takeCoin`
      // overwrites the old one: a total of 500 against 300 held is a gain of 200. Losses don't
      // enter `gains`.
      const gain = count.toNumber() - this.getCount(itemId);
      if (gain > 0) gains.set(itemId, (gains.get(itemId) ?? 0) + gain);
      this.takeCoin(itemId, count.toNumber(), action !== COIN_LINES_ELSEWHERE);
    }
    if (coins.length > 0) this.sendNotif(Notif.COINS);
  }

  /**
   * Files a new record by its kind, equipment apart from the rest, and gives false for a kind that
   * has no list here. It doesn't touch the counts; the callers do that.
   */
  private putIn(item: BagItem): boolean {
    const kind = kindOf(item.itemId);
    if (kind !== ItemKind.ITEM && kind !== ItemKind.PET_ITEM && kind !== ItemKind.EQUIPMENT) {
      console.error('错误的类型', kind);
      return false;
    }
    (kind === ItemKind.EQUIPMENT ? this.equipList : this.itemList).push(item);
    this.bagDic[item.lid.toString()] = item;
    return true;
  }

  /**
   * Works out how much a record grew or shrank and lets that decide: growth is counted, told and
   * perhaps used or offered, an unchanged count may still be offered, and a loss only leaves a
   * line. `undefined` means the item could not be filed.
   */
  private changeItem(item: BagItem, gains: Gains, change: Change): void {
    const held = this.bagDic[item.lid.toString()];
    const delta = held ? this.changeHeld(held, item, change) : this.addNew(item, change);
    if (delta === undefined) return;
    const { itemId, count } = item;
    // A piece the hero has just taken off is no gain. `delete` also uses up the mark, so it must
    // come after `addNew`, which still looks for it.
    if (gd.worn.takenOff.delete(item.lid.toString())) return;
    if (delta > 0) {
      gains.set(itemId, (gains.get(itemId) ?? 0) + delta);
      // Asked just once, because the call clears `autouseId`. A result of 0 leaves the decision to
      // the privilege.
      const atOnce = this.usedAtOnce(item, change);
      const amount = atOnce || this.usedByPrivilege(item, change);
      // What is used at once gets no line, though it remains in `gains`.
      if (!atOnce && change.showGains) {
        this.showArrs.push({ gain: true, text: counted(nameOf(itemId), delta) });
      }
      // One gain asks for one use: what uses itself is not offered too.
      if (amount > 0) this.sendReqUseItem(amount, itemId, 0, item.lid);
      else this.checkTip(item, change.action, delta);
    } else if (delta === 0 && count > 0) this.checkTip(item, change.action, count);
    else if (delta < 0) this.showArrs.push({ gain: false, text: counted(nameOf(itemId), -delta) });
  }

  /**
   * Brings a held record up to date and returns the difference: 5 held and 8 sent give 3.
   */
  private changeHeld(held: BagItem, item: BagItem, change: Change): number {
    const delta = item.count - held.count;
    // Needs the old values of `held`, so it must run before the fields are copied.
    this.changeItemCount(held, item);
    // Copies into the existing object, because the lists and `bagDic` all point to it. A field
    // absent from the new record becomes `undefined`, so no old value lingers.
    for (const field of CHANGING) Object.assign(held, { [field]: item[field] });
    this.updateHandItem(held);
    if (delta < 0) {
      this.startCooldown(held.itemId);
      // Remembered by grid place, and only when a hand slot or the open bag window can show it.
      if (isHandSlot(held.gridIndex) || uim.getUI(BAG_WINDOW)) this.costItemIds[held.gridIndex] = held.itemId;
    }
    const offer = fields(cm.item[held.itemId]?.[ItemColumn.quickUse], '&').length;
    // A row with two `&` parts is offered for any kind of item, one with a single part only for
    // plain items.
    if (offer === 2 || (offer === 1 && kindOf(held.itemId) === ItemKind.ITEM)) {
      this.checkEquipGet(held, change.checkNotices, change.action);
    }
    if (cm.item[held.itemId]?.[ItemColumn.craftKind] === 7) this.sendNotif(6, held);
    return delta;
  }

  private addNew(item: BagItem, { checkNotices, action }: Change): number | undefined {
    if (!this.putIn(item)) return undefined;
    this.changeItemCount(null, item);
    this.updateHandItem(item);
    // Without this test, a piece just taken off would be offered to the player again at once.
    if (!gd.worn.takenOff.has(item.lid.toString())) this.checkEquipGet(item, checkNotices, action);
    return item.count;
  }

  /** How many of an item are used as soon as it comes, because the player or its row wants it so. */
  private usedAtOnce({ itemId, count }: BagItem, { showGains }: Change): number {
    // The wish holds for one piece of one arrival, and it is met even when gains are not shown.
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
    // A known remainder caps the number: with 3 left and 5 held, 3 are used, and with 0 left none.
    // Without an entry the whole stack goes.
    return Math.min(this.itemSurplusNum[itemId] ?? count, count);
  }

  /** A shortcut key whose item was spent rests a moment. */
  private startCooldown(itemId: number): void {
    // Needs both a shortcut key that holds the item and a cooldown in its row.
    if (gd.shortcuts.itemKeys[itemId] === undefined || !cm.item[itemId]?.[ItemColumn.cooldown]) return;
    this.itemCDs[itemId] = clock.now + SHORTCUT_COOLDOWN;
    gd.player.sendNotif(Notif.SHORTCUT_USED, { type: 2, param: itemId });
  }

  /** Takes something out. Says whether it was an inscription. */
  private remove(lid: Long, action: number): boolean {
    const key = lid.toString();
    const item = this.bagDic[key];
    // Ids not found in the bag may belong to one of the special lists, which give their own answer
    // about inscriptions.
    if (!item) return this.removeSpecial(lid);
    const { itemId, count } = item;
    const row = cm.item[itemId];
    this.changeItemCount(item, null);
    this.itemList = this.itemList.filter((held) => held !== item);
    this.equipList = this.equipList.filter((held) => held !== item);
    delete this.bagDic[key];
    this.removeHandItem(item);
    this.startCooldown(itemId);
    // A piece that is now worn, or that left while the warehouse or auction window was open, still
    // belongs to the player or was handed over on purpose, so no loss is told.
    const isKept = !!gd.worn.getEquipByLid(lid) || KEEPERS.some((id) => uim.getUI(id));
    if (!isKept) this.showArrs.push({ gain: false, text: counted(nameOf(itemId), count) });
    // The third part of the use parameter names the recharge row. Its `rmb` is multiplied by the
    // count, so two items worth 6 each show 12.
    const recharge = row?.[ItemColumn.useKind] === 12 && numberAt(row[ItemColumn.useParam], 2);
    if (recharge && action !== 29) {
      uim.show(694, { data: (cm.recharge[recharge]?.rmb ?? 0) * count, args: [] });
    }
    if (itemId === RING_OFFER.itemId && gd.offers.isCanBuyQieGeHunHuan().buyTag) uim.show(RING_OFFER.window);
    // A bound item and its unbound twin stand for each other.
    const alike = [itemId, row?.[ItemColumn.twin]];
    // The removed record has already left `bagDic`, so the search can only find another one.
    const other =
      row?.[ItemColumn.quickUse] && Object.values(this.bagDic).find((held) => alike.includes(held.itemId));
    if (other) this.checkEquipGet(other, true, action);
    return false;
  }

  /**
   * The first message of a burst is told at once and opens the gap; later ones only leave their
   * marks. With messages at 0, 300 and 600 ms, windows hear at 0 and at 800. Any other action ends
   * the gap early and tells what was held back together with its own change.
   */
  private tellChange(action: number, changed: boolean): void {
    if (action === BURST.action && this.burst) {
      // Once true it stays true, so a later message without items can't hide an earlier change.
      this.burst.pending ||= changed;
      this.burst.goesOn = true;
      return;
    }
    // Windows must not miss what the burst that ends here still had to tell.
    const pending = this.burst?.pending ?? false;
    // Stops the timer first, or the old gap would tell the same change a second time.
    this.burst?.end();
    this.burst = undefined;
    this.sendNotif(Notif.BAG, changed || pending);
    if (action === BURST.action) this.startBurst();
    if (action === 355) this.sendNotif(259);
    if (action === 693) this.sendNotif(Notif.BAG, changed);
  }

  private startBurst(): void {
    const burst = { goesOn: false, pending: false, end: () => {} };
    // Doesn't open a new gap, so the next burst message after this is told at once again.
    const over = () => {
      this.burst = undefined;
      if (burst.goesOn) this.sendNotif(Notif.BAG, burst.pending);
    };
    // The timer can only be stopped once it exists, so the empty function above is replaced here,
    // before the burst becomes visible to `tellChange`.
    burst.end = clock.after(BURST.gap, over, this);
    this.burst = burst;
  }
}

/**
 * What the steps for a single item need to know of the message it came with.
 */
interface Change {
  action: number;
  showGains: boolean;
  checkNotices: boolean;
}
