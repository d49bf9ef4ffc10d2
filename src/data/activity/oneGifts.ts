import { checkCostItems } from '#logic/items/costs';
import { isRunning } from '#logic/activities/running';
import { inOrder } from '#logic/rows';
import { numbers } from '#logic/text/joined';
import { cm, gd } from '#registry';
import { numberedState } from '../shapes/goals';

/** A gift for a small price, for who has recharged enough while its activity runs. */
export interface OneGift {
  activityId: number;
  name: string;
  reward: string;
  coin: number;
  /** Of the coin. */
  price: number;
  /** Yuan. */
  asked: number;
  /** Yuan; unknown until the server has told. */
  paid: number | undefined;
  state: 'ahead' | 'ready' | 'claimed' | undefined;
}

const SHOP = 998;
const OWN = 5566;

function giftOf(activityId: number, offer: Omit<OneGift, 'activityId' | 'paid' | 'state'>): OneGift {
  const told = gd.offers.aDiscountInfo[activityId];
  return {
    ...offer,
    activityId,
    paid: told && told.totalRechargeCount / 100,
    state: told && numberedState(told.state),
  };
}

/** It can be had now, and paid. */
export const canHave = ({ state, coin, price }: OneGift): boolean =>
  state === 'ready' && checkCostItems(`${coin}#${price}`, true);

/** Those of an activity: goods of a shop that its `param` names, or the rows of all that run. */
export function oneGifts(activityId: number): OneGift[] {
  const { showType, param = '', name = '' } = cm.activitys[activityId] ?? {};
  if (showType === SHOP) {
    const [asked = 0, storeId = 0] = numbers(param);
    const goods = cm.store[storeId];
    if (!goods) return [];
    const price = Number(goods.price);
    return [giftOf(activityId, { name, reward: goods.itemId, coin: goods.moneyType, price, asked })];
  }
  const running = inOrder(cm.activitys).filter((row) => row.showType === OWN && isRunning(row));
  return running.flatMap(({ id }) => {
    const row = inOrder(cm.onefold).find(({ activityid }) => activityid === id);
    if (!row) return [];
    const { reward, moneyType: coin, offprice: price, recharge } = row;
    return giftOf(id, { name: row.name, reward, coin, price, asked: recharge / 100 });
  });
}
