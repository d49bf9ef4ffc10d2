import { getConditionListShow } from '#logic/conditions/show';
import { checkCondition } from '#logic/conditions/check';
import { type ActivityRow, isRunning } from '#logic/activities/running';
import { asksForVouchers, toPay } from '#logic/host/pay';
import { onAgree } from '#logic/onAgree';
import type { Joined } from '#logic/text/joined';
import { secondsLeft } from '#logic/time/server';
import { AlertDialog, cm, ncm } from '#registry';
import type { Observable } from '#ui/framework/Bindings';
import { spareIn } from './spare';

/** Real money, through a row of `recharge`. */
export interface Money {
  recharge: number;
  /** Yuan. */
  rmb: number;
}

/** Real money or items ("id#count&id#count"); none: it is free. */
export type Price = Money | Joined;

/** Something that is sold or given away, as rows and cards show it. */
export interface Offer {
  key: number;
  title: string;
  reward: Joined;
  price?: Price | undefined;
  /** The former price: "30元". */
  was?: string | undefined;
  /** What is off: "8折". */
  discount?: string | undefined;
  /** Grows with every purchase. */
  bought: number;
  /** How many more can be had, any number if it isn't said; and of how many, where players are told. */
  left?: number | undefined;
  total?: number | undefined;
  /** What the limit is for: "今日". */
  period?: string | undefined;
  /** The picture in its corner. */
  mark?: string | undefined;
  /** What must hold for it. */
  condition?: Joined;
  /** What players read of the condition while it holds. */
  earned?: string | undefined;
  /** Server seconds until which the hero must wait for the next one; `over` runs then. */
  wait?: { until: number; over(): void } | undefined;
  /** What else must be done before. */
  refusal?: string | undefined;
  /** What must run for it. */
  activity?: ActivityRow | number | undefined;
  /** A red dot asks for it, unless something stands in the way. */
  dot?: boolean | undefined;
  /** `take` opens something before anything is paid: a question, a window for how many, or one to recharge. */
  asks?: boolean | undefined;
  /** Gets what costs no real money. It tells what is missing of the price, or leaves that to the server. */
  take?(): void;
}

/** Where offers come from, and the data whose news change them. */
export interface OfferSource {
  offers(): Offer[];
  from: readonly Observable[];
  /** Asks the server how often each was bought. */
  ask?: (() => void) | undefined;
}

/** A source whose limits hold for so long: "今日". */
export const limitedTo = (period: string, source: OfferSource): OfferSource => ({
  ...source,
  offers: () => source.offers().map((offer) => ({ ...offer, period })),
});

/** The price of a row of `recharge`: what will be charged, whatever else a table says. */
export const money = (recharge: number, rmb = 0): Money => ({
  recharge,
  rmb: cm.recharge[recharge]?.rmb || rmb,
});

export const isMoney = (price: Price): price is Money => typeof price === 'object' && price !== null;

export const isWaiting = ({ wait }: Offer): boolean => !!wait && secondsLeft(wait.until) > 0;

export const isSoldOut = ({ left }: Offer): boolean => left !== undefined && left <= 0;

/** What stands beside the thing that the player may choose besides; once that is paid he can't any more. */
export function choiceText(offer: Offer, isChosen: boolean): string {
  if (isSoldOut(offer)) return isChosen ? '已选' : '';
  return isChosen ? '点击更换' : '自选一件';
}

/** On the pages of activities what is sold out stands last. */
export const soldOutLast = (offers: readonly Offer[]): Offer[] =>
  offers.toSorted((a, b) => Number(isSoldOut(a)) - Number(isSoldOut(b)));

/** What keeps an offer from being bought now, the price aside; none when it can be. */
export function refusalOf(offer: Offer): string | undefined {
  if (offer.activity && !isRunning(offer.activity)) return '活动已结束';
  if (isSoldOut(offer)) return '该物品已售罄';
  if (isWaiting(offer)) return '时间还没到';
  if (checkCondition(offer.condition)) return offer.refusal;
  return getConditionListShow(offer.condition) || '条件不足';
}

/** Whether the player is asked before he pays real money for it. */
export const asksToPay = ({ price, reward }: Offer): boolean =>
  !!price && isMoney(price) && (asksForVouchers(price.recharge) || spareIn(reward).length > 0);

/** Buys or takes an offer, or tells what is in the way. Who takes the money looks whether there is enough. */
export function buy(offer: Offer): void {
  const { price, reward } = offer;
  const refusal = refusalOf(offer);
  if (refusal) return ncm.err(refusal);
  if (!isMoney(price)) return offer.take?.();
  const pay = (): void => toPay(price.recharge);
  const spare = spareIn(reward);
  if (spare.length === 0) return pay();
  const question = `你已经有${spare.join('、')}，或者有更好的。<br>还要花${price.rmb}元购买吗？`;
  AlertDialog.showAlert(question, '提示', ['取消', '购买'], onAgree(pay));
}
