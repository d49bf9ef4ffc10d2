import { ItemColumn } from '#config/rows/item';
import type { PaimaiData } from '#data/trade/PaimaiData';
import { Html } from '#logic/Html';
import { keyOf } from '#logic/keys';
import { AuctionKind } from '#net/models/BourseModel';
import { cm, gd } from '#registry';

export type Product = NonNullable<PaimaiData['paimaiListData']>[number];

/** Its place in the rules of an item. */
const Rule = {
  PREVIEW: 1,
  FIRST: 2,
  RAISE: 3,
  OUTRIGHT: 4,
  MINUTES: 5,
  PROTECTION: 6,
  CURRENCY: 7,
  STEPS: 8,
};

/** What holds for a product: its own prices go before those of the item. */
export function rulesOf({ itemBean, joinType, buyCostItemId, banPrice, putOnSecStamp }: Product) {
  const rules = gd.paimai.getItemPaimaiparam(itemBean?.itemId ?? 0, joinType) ?? [];
  const rule = (place: number): number => rules[place] ?? 0;
  const opens = putOnSecStamp + rule(Rule.PREVIEW);
  return {
    currency: buyCostItemId || rule(Rule.CURRENCY),
    first: rule(Rule.FIRST),
    raise: Math.max(1, rule(Rule.RAISE)),
    outright: banPrice || rule(Rule.OUTRIGHT),
    inSteps: rule(Rule.STEPS) !== 0,
    protection: rule(Rule.PROTECTION),
    /** Server seconds. */
    opens,
    ends: opens + 60 * rule(Rule.MINUTES),
  };
}

/** The hero has bid most. */
export const leads = ({ maxBidder, bidderList }: Product): boolean =>
  bidderList.length > 0 && keyOf(maxBidder) === keyOf(gd.player.uid);

/** What everybody sells to all the world costs free money; other auctions take bound money as well, on whatever page they stand. */
export const takesBound = ({ joinType }: Product): boolean => joinType !== AuctionKind.ALL;

const HUGE = [
  { from: 10_000_000, step: 10_000 },
  { from: 1_000_000, step: 1000 },
];

/** A price in short, never more than it is. */
export function priceText(price: number): string {
  const step = HUGE.find(({ from }) => price >= from)?.step ?? 1;
  return Html.numToWan(Math.floor(price / step) * step);
}

/** Why an item can't be sold; none when it can. */
export function whyNotForSale(item: {
  lid?: unknown;
  business?: number;
  itemId: number;
}): string | undefined {
  const isPetGear = cm.item[item.itemId]?.[ItemColumn.kind] === PET_GEAR;
  if (item.business !== 1 && !isPetGear) return '非可拍卖物品';
  return gd.insure.insureEquip[String(item.lid)] ? cm.lang[INSURED] : undefined;
}
const PET_GEAR = 10;
const INSURED = 2606;
