import { of, type Openings } from '../../../../tests/harness/opening';
import { inOrder, rowsWith } from '#logic/rows';
import { Vars } from '#platform/Vars';
import { cm, gd } from '#registry';

const NOTHING = {
  serverDayBuyNum: 0,
  serverLifeBuyNum: 0,
  week2BuyNum: 0,
  buyState: 0,
  isDiscount: 0,
  serverMonthNum: 0,
};

/** Fills a shop: of its third goods everything is sold. */
function stock(shop: number): void {
  const storeInfo = rowsWith(cm.store, 'sellId', shop).map(({ id }, i) => {
    const bought = i === 2 ? 99 : 0;
    return { ...NOTHING, storeId: id, dayBuyNum: bought, weekBuyNum: bought, lifeBuyNum: bought };
  });
  gd.store.updateStore({ state: 0, nextFreshTime: 0, storeClassId: shop, storeInfo });
}

const open =
  (shop: number, ...args: number[]) =>
  () => {
    stock(shop);
    Object.assign(gd.bag.coins, { 1: 48_200, 2: 75, 20: 310, 86: 64 });
    return of(null, ...args);
  };

export const openings: Openings = {
  520: () => {
    Vars.platform = '1';
    const key = (entry: string) => ({ key: Number(entry.split('#')[2]), value: 1 });
    const bean = inOrder(cm.recharge).flatMap(({ id, newGift }) =>
      newGift ? { rechargeId: id, count: id === 2 ? 1 : 0, rewardInfo: newGift.split('|').map(key) } : [],
    );
    gd.recharge.setStoreBuyInfo({ openServerDay: 1, bean });
    return open(3, 0, 0)();
  },
  3421: open(6),
  3422: open(32),
  3423: open(60),
  3424: () => {
    stock(3);
    return of(null, 317, 30002, 30003, 302);
  },
  3425: () => {
    gd.bag.coins[20] = 55;
    gd.cangbaotu.cangBaoTuStoreInfo = { randomCfgId: [2, 10, 5, 11, 12, 8], buyItem: [8] };
    return of(null, 1);
  },
  739: () => of({ storeId: 5, initNum: 1, limitNum: 1 }),
};
