import { numbers } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import type { Hero } from '../../world/Hero';
import { paid } from '../orders';
import { gives, Offers, telling, tellWithGroup } from './shapes';

/** One gift for a small price, for who has recharged enough. */
interface Gift {
  activityId: number;
  reward: string;
  price: string;
  /** Cents. */
  recharge: number;
}

const Page = { SHOP: 998, OWN: 5566 } as const;

/** What an activity offers: its row of `onefold`, or the goods of a shop that its `param` names. */
function giftOf(activityId: number): Gift | undefined {
  const { activitys, onefold, store } = content.tables;
  const row = Object.values(onefold).find(({ activityid }) => activityid === activityId);
  if (row) return { ...row, activityId, price: `${row.moneyType}#${row.offprice}` };
  const [yuan = 0, storeId = 0] = numbers(activitys[activityId]?.param);
  const goods = activitys[activityId]?.showType === Page.SHOP ? store[storeId] : undefined;
  const price = `${goods?.moneyType}#${goods?.price}`;
  return goods && { activityId, reward: goods.itemId, price, recharge: yuan * 100 };
}

const recharged = (hero: Hero): number => paid(hero).yuan * 100;
const gifts = new Offers<Gift>(
  ({ activityId }) => activityId,
  ({ reward, price, recharge }, hero) => ({ reward, price, isReached: recharged(hero) >= recharge }),
);

const tell = telling(ActivityModel, 95, (hero, activityId) => {
  const gift = giftOf(activityId);
  return { totalRechargeCount: recharged(hero), state: gift ? gifts.state(hero, gift) : 0 };
});
for (const page of Object.values(Page)) tellWithGroup(page, tell);

gives(
  ActivityModel,
  105,
  gifts,
  ({ activityId }) => giftOf(activityId),
  (hero, { activityId }) => tell(hero, activityId),
);
