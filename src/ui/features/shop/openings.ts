/*
 * Prepares the game's data so that each window of the table opens with something to show. An entry
 * is run when its window is wanted: it first writes shop, gift or sponsor data into gd, then
 * returns the arguments to open with. The order matters, since the windows read gd.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { inOrder, rowsWith } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import { Vars } from '#platform/Vars';
import { cm, gd, type WindowArgs } from '#registry';
import { fillBag } from '../../../../tests/harness/bag';

/**
 * Counters that stay at zero for all goods; stock adds the id and the three counters that vary.
 */
const NOTHING = {
  serverDayBuyNum: 0,
  serverLifeBuyNum: 0,
  week2BuyNum: 0,
  buyState: 0,
  isDiscount: 0,
  serverMonthNum: 0,
};

/** Fills a shop: of its third goods everything is sold. */
export function stock(shop: number): void {
  // The third row, at index 2, gets 99 purchases by day, week and lifetime; the others get 0.
  const storeInfo = rowsWith(cm.store, 'sellId', shop).map(({ id }, i) => {
    const bought = i === 2 ? 99 : 0;
    return { ...NOTHING, storeId: id, dayBuyNum: bought, weekBuyNum: bought, lifeBuyNum: bought };
  });
  gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: shop, storeInfo });
}

/**
 * Returns a function, so the shop is filled when the entry is run and not when the table is built.
 * That is why 520, which has more to prepare first, calls the result at once.
 */
const open =
  (shop: number, ...args: number[]) =>
  () => {
    stock(shop);
    Object.assign(gd.bag.coins, { 1: 48_200, 2: 75, 20: 310, 86: 64 });
    return of(null, ...args);
  };

/** Some gifts are sold out, others have to be waited for, and one thing was chosen. */
function giftsBought(): void {
  // Purchase times are in whole seconds, here a minute ago.
  const bought = Math.floor(serverNow() / 1000) - 60;
  for (const activityId of [401_002, 401_003, 410_001]) {
    const rows = gd.gifts.getConfigByActId(activityId);
    const entries = (value: number) => rows.slice(0, 1).map(({ id }) => ({ key: id, value }));
    // The first gift with a choice is skipped and stays without one, so both states can be seen.
    const ziXuan = rows
      .filter(({ optional }) => optional)
      .slice(1)
      .map(({ id }) => ({ key: id, value: 8013 }));
    // The first gift was bought once, the second as often as its limit in time allows, and the
    // rest not at all.
    const info = rows.map(({ id, time }, i) => ({ key: id, value: i === 0 ? 1 : i === 1 ? time : 0 }));
    gd.gifts.updateTongYongGiftInfo({ activityId, info, buyTime: entries(bought), ziXuan });
  }
  const rewards = Object.values(cm.tehuileiji[401_003] ?? {});
  gd.recharged.updateStoreLeijiData({
    activityId: 401_003,
    leiJiDay: 2,
    reward: rewards.slice(0, 1).map(({ id }) => id),
  });
}

/** A sponsor who has found something, as others did before him. */
function sponsor(): WindowArgs {
  stock(71);
  // A name is given just where there is none yet, and before finders is built, because the hero's
  // own name goes into that list.
  gd.player.roleName ||= '小灯笼';
  fillBag(11014, 11014, 13014);
  Object.assign(gd.bag.coins, { 45: 86, 20: 310, 6: 40 });
  gd.zanZhu.updateRMBInfoMessage({ recharge: 128, yuanBao: 50 });
  const rewards = [45501, 45503].map((cfgId, i) => ({ cfgId, state: i + 1 }));
  gd.zanZhu.updateGeRen({ activityID: 455, rewards });
  // Each inner list belongs to one id counted up from 41901; the empty ones are things that nobody
  // has found.
  const finders = [['雷大锤', gd.player.roleName, '白芷'], ['过路的'], [], [], ['老梆子']];
  gd.drops.setSingleLimitInfo(
    finders.map((playNames, i) => ({ recycleCfgId: 41901 + i, status: 0, playNames })),
  );
  return of(null, 0);
}

export const openings: Openings = {
  297: sponsor,
  298: sponsor,
  299: sponsor,
  520: () => {
    Vars.platform = '1';
    const key = (entry: string) => ({ key: Number(entry.split('#')[2]), value: 1 });
    // Recharges without newGift yield an empty array, which flatMap drops. For the others the
    // third field of each entry becomes a key.
    const bean = inOrder(cm.recharge).flatMap(({ id, newGift }) =>
      newGift ? { rechargeId: id, count: id === 2 ? 1 : 0, rewardInfo: newGift.split('|').map(key) } : [],
    );
    gd.recharge.setStoreBuyInfo({ openServerDay: 1, bean });
    giftsBought();
    return open(3, 0, 0)();
  },
  521: () => {
    giftsBought();
    return of(null);
  },
  600: () => {
    giftsBought();
    return of(null, 1);
  },
  3427: () => of(Object.values(cm.tongyong).find(({ optional }) => optional)),
  3421: open(6),
  3422: open(32),
  3423: open(60),
  3424: () => {
    stock(3);
    return of(null, 317, 30002, 30003, 302);
  },
  3425: () => {
    gd.bag.coins[20] = 55;
    // Six goods are on offer, and the last of them, 8, is already bought.
    gd.cangbaotu.cangBaoTuStoreInfo = { randomCfgId: [2, 10, 5, 11, 12, 8], buyItem: [8] };
    return of(null, 1);
  },
  // Gives two sets of arguments, one with a shop's number and one with a joined string.
  3504: () => {
    stock(9112);
    return [of({ type: 1, store: 9112 }), of({ type: 2, store: '2#3' })];
  },
  739: () => of({ storeId: 5, initNum: 1, limitNum: 1 }),
};
