/*
 * Fills the game data that the auction and trade windows read and tells with which arguments to
 * open them. The entry for a window id first runs visit or trade, or sets the invitation, and then
 * returns one opening or several. Products are built from the item table and the server time, so
 * their states follow the real rules of the items.
 */
import { fillBag, items } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { ItemColumn } from '#config/rows/item';
import { inOrder } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import { AuctionList } from '#net/models/BourseModel';
import { Long } from '#platform/Long';
import { cm, gd } from '#registry';
import type { Product } from './product';

/** Things on sale in all states: the first is only shown yet, the last is over. */
function products(): Product[] {
  const now = Math.floor(serverNow() / 1000);
  // Takes up to nine items that have rules for join type 2, the type given to the products below;
  // others would have neither prices nor times.
  const wares = inOrder(cm.item)
    .map((row) => row[ItemColumn.id])
    .filter((itemId) => gd.paimai.getItemPaimaiparam(itemId, 2));
  return items(...wares.slice(0, 9)).map((itemBean, i) => {
    // The gaps skip places that aren't needed here: the leading number, the raise and the
    // protection. The order has to match Rule in product.ts.
    const [, preview = 0, first = 0, , outright = 0, minutes = 0, , currency = 0] =
      gd.paimai.getItemPaimaiparam(itemBean.itemId, 2) ?? [];
    // With a preview of 30 seconds and 30 minutes of sale, the first is 0 seconds old and still in
    // preview, the third is 30 + 120 and has been open for two minutes, and the ninth is 30 + 1800
    // + 9, nine seconds past its end.
    const age = i === 0 ? 0 : i === 8 ? preview + minutes * 60 + 9 : preview + i * 60;
    return {
      productId: Long.fromNumber(i + 1),
      itemBean,
      joinType: 2,
      buyCostItemId: currency,
      curBiddingPrice: first + i * 5,
      banPrice: outright,
      bidderList: i % 3 ? [Long.fromNumber(9)] : [],
      maxBidder: i === 1 ? gd.player.uid : Long.fromNumber(9),
      putOnSecStamp: now - age,
      dealSecStamp: now - i * 3600,
    };
  });
}

/**
 * Returns the products it has stored, so that an entry can hand one of them to its window.
 */
function visit(): Product[] {
  const listed = products();
  fillBag(...[11012, 301, 305, 306, 103, 14021].map((itemId, i) => ({ itemId, count: 1, business: i % 2 })));
  Object.assign(gd.bag.coins, { 1: 48_200, 2: 75, 20: 310 });
  const goods = listed.map(({ itemBean }, i) => {
    return {
      id: i + 1,
      itemId: itemBean?.itemId ?? 0,
      count: 1 + (i % 3),
      costItemId: 2,
      price: 12 + 9 * i,
      sold: i === 4,
    };
  });
  gd.paimai.setBlackMarket({ page: 1, goods });
  gd.paimai.setPaimaiRecordList({ dealRecordList: listed, myDealRecordIdList: [Long.fromNumber(2)] });
  gd.paimai.setPaimaiList({ type: AuctionList.OWN, productList: listed.slice(0, 2) });
  gd.paimai.setPaimaiList({ type: AuctionList.WORLD, productList: listed });
  return listed;
}

/** The partner has changed his mind; more is drawn once the player has locked. */
function trade(): void {
  const coins = (count: number) => [{ itemId: 1, count: Long.fromNumber(count) }];
  gd.player.uid = Long.fromNumber(1);
  fillBag(11011, 10042, { itemId: 101, count: 20 }, 407);
  Object.assign(gd.bag.coins, { 1: 48_200, 2: 75, 20: 310 });
  gd.trade.tradeTargetUid = '2';
  gd.trade.tradeTargetName = '灯下客';
  // Only the partner has locked. The key 2 has to match the uid of his offer below.
  gd.trade.tradeState = { 2: 1 };
  gd.storage.tradeItemChange({
    uid: gd.player.uid,
    coinList: coins(1200),
    itemList: items({ itemId: 101, count: 20 }),
  });
  gd.storage.tradeItemChange({ uid: Long.fromNumber(2), coinList: coins(50), itemList: items(11012, 10061) });
}

export const openings: Openings = {
  543: () => {
    trade();
    return of(null);
  },
  3473: () => {
    trade();
    return of(null);
  },
  663: () => {
    // Counted in seconds from now, so the countdown still runs when the dialog is drawn.
    const endTime = Math.floor(serverNow() / 1000) + 25;
    gd.trade.invitator = { uid: Long.fromNumber(2), name: '灯下客', endTime };
    return of(null);
  },
  591: () => {
    visit();
    return of(null, 0);
  },
  615: () => {
    visit();
    return of(items({ itemId: 306, count: 5, business: 1 })[0]);
  },
  619: () => of({ type: 2, info: visit()[0] }),
  645: () => {
    visit();
    return of(null);
  },
  3550: () => {
    // The third product is open and led by somebody else; the first is in preview and the second
    // led by the player. It is shown twice, for a raise and for an outright purchase.
    const [, , product] = visit();
    return [of(product, 1), of(product, 2)];
  },
};
