import type { ActivityRow } from '#logic/activities/running';
import { checkCondition } from '#logic/conditions/check';
import { nameOf } from '#logic/items';
import { present } from '#logic/lists';
import { fields, numbers, toNumber } from '#logic/text/joined';
import { StoreModel } from '#net/models/StoreModel';
import { cm, gd } from '#registry';
import type { Goods } from './goods';
import { isSoldOut, type Offer, type OfferSource, soldOutLast } from './Offer';

/** A pack for coins: each one of the page that is sold out makes the others cheaper. */
function coinPackOffer(activity: ActivityRow, row: Goods, soldOut = 0): Offer {
  const price = gd.store.getPriceToday(row) - soldOut * toNumber(row.discount);
  return {
    key: row.id,
    title: row.remarks,
    reward: row.itemId,
    bought: gd.store.boughtOf(row),
    price: price > 0 ? `${row.moneyType}#${price}` : undefined,
    was: row.originalPrice && row.originalPrice + nameOf(row.moneyType),
    condition: row.buyCondition,
    activity,
    asks: gd.store.asksFirst(row),
    take: () => gd.store.commonBuy(row, 1, Math.max(0, price)),
    ...gd.store.limitOf(row),
  };
}

const missing = new Set<string>();

/** A slip in the tables is told once, and not to players. */
function packOf({ id }: ActivityRow, storeId: number): Goods | undefined {
  const row = cm.store[storeId];
  const text = `${id}活动，store表没有id为：${storeId}`;
  if (!row && !missing.has(text)) console.warn(text);
  if (!row) missing.add(text);
  return row;
}

/** The rows of `store` that the `param` of an activity names, group by group: "id#id&id". */
export const packGroups = (activity: ActivityRow): Goods[][] =>
  fields(activity.param, '&').map((group) => present(numbers(group).map((id) => packOf(activity, id))));

/** The packs that an activity sells for coins. */
export function coinPacks(activity: ActivityRow): OfferSource {
  const rows = (): Goods[] => packGroups(activity).flat();
  return {
    from: [gd.store],
    ask() {
      const [first] = rows();
      if (first) StoreModel.ins().send2(first.sellId);
    },
    offers() {
      const shown = rows().filter(({ showCondition }) => checkCondition(showCondition));
      const soldOut = shown.filter((row) => isSoldOut(coinPackOffer(activity, row))).length;
      return soldOutLast(shown.map((row) => coinPackOffer(activity, row, soldOut)));
    },
  };
}
