import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import type { Reply } from '#net/defineModel';
import { BagModel } from '#net/models/BagModel';
import type { Long } from '#platform/Long';
import { gd, ncm } from '#registry';
import { DataBase } from '../DataBase';
import { Notif } from '../Notif';
import type { BagItem } from './BagData';

type Page = NonNullable<Reply<typeof BagModel, 22>[number]>;
type Offer = Reply<typeof BagModel, 30>;

/** The warehouse, and what two players lay down for each other. */
export class StorageData extends DataBase {
  s_emptyGridCount = 0;
  s_maxGridCount = 0;
  /** Moves go to the warehouse at a tap. */
  storageFast = false;
  storageList: Record<number, Page> = {};
  /** Offers by role id, and the player's own items among them by unique id. */
  tradeItem: Record<string, Offer> = {};
  myTradeItemByLid: Record<string, BagItem> = {};

  storageInfo(pages: Reply<typeof BagModel, 22>): void {
    for (const page of present(pages)) this.storageList[page.page] = page;
    this.sendNotif(Notif.STORAGE);
  }

  /** How many of an item lie on the pages that were looked at. */
  countOf(itemId: number): number {
    const items = Object.values(this.storageList).flatMap(({ itemList }) => present(itemList));
    return items.reduce((sum, item) => sum + (item.itemId === itemId ? item.count : 0), 0);
  }

  updateStorage({ operate, item, page }: Reply<typeof BagModel, 23>): void {
    const list = this.storageList[page]?.itemList;
    if (!list || !item) return;
    const place = list.findIndex((held) => held?.lid.equals(item.lid));
    if (operate === 2 && item.count === 0) {
      if (place >= 0) list.splice(place, 1);
    } else if (place >= 0) list[place] = item;
    else if (operate === 1) list.push(item);
    this.sendNotif(Notif.STORAGE);
  }

  updateStorageGridCount(message: Reply<typeof BagModel, 27>): void {
    if (Object.keys(this.storageList).length === 0) return;
    const { emptyGridCount, maxGridCount } = message;
    this.s_emptyGridCount = emptyGridCount;
    this.s_maxGridCount = maxGridCount;
    const page = this.storageList[message.page];
    if (page) Object.assign(page, { emptyGridCount, maxGridCount });
    this.sendNotif(Notif.STORAGE_SIZE);
  }

  storageIn(itemId: number, lid: Long, gridIndex: number, count: number, page: number): void {
    BagModel.ins().send24(itemId, lid, gridIndex, count, page);
  }

  storageOut(itemId: number, lid: Long, gridIndex: number, count: number, page: number): void {
    BagModel.ins().send25(itemId, lid, gridIndex, count, page);
  }

  /** A player's offer: the first is the whole of it, later ones change one coin and one item. */
  tradeItemChange(message: Offer | undefined): void {
    if (!message) return;
    const uid = message.uid.toString();
    const offer = this.tradeItem[uid];
    if (offer) this.changeOffer(offer, message);
    else this.tradeItem[uid] = message;
    const own = present(this.tradeItem[gd.player.uid.toString()]?.itemList);
    this.myTradeItemByLid = Object.fromEntries(own.map((item) => [item.lid.toString(), item]));
    this.sendNotif(Notif.TRADE);
  }

  private changeOffer(offer: Offer, { coinList: [coin], itemList: [item] }: Offer): void {
    const heldCoin = coin && offer.coinList.find((held) => held?.itemId === coin.itemId);
    if (heldCoin) heldCoin.count = coin.count;
    else if (coin) offer.coinList.push(coin);

    const place = item ? offer.itemList.findIndex((held) => held?.lid.equals(item.lid)) : -1;
    const held = offer.itemList[place];
    if (item?.count === 0) {
      if (!held) return;
      offer.itemList.splice(place, 1);
      // Whoever looks at his own side would miss it.
      if (!offer.uid.equals(gd.player.uid)) ncm.err(`对方收回了${nameOf(held.itemId)}`);
    } else if (held && item) held.count = item.count;
    else if (item) offer.itemList.push(item);
  }

  /** A trade has ended: nothing is offered any more. */
  clearTrade(): void {
    this.tradeItem = {};
    this.myTradeItemByLid = {};
    this.sendNotif(Notif.TRADE);
  }
}
