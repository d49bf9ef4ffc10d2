/*
 * Works out what the money tree offers: whether its month card runs, how to buy it, and which
 * fruits of each level can be taken. fruitsOf reads the card once through hasCard and gives every
 * row the same answer, and isRipe then judges a single row. These functions keep no state of their
 * own.
 */
import type { RowOf } from '#config/tables';
import { CallBack3 } from '#logic/CallBack';
import { inOrder } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import { toPay } from '#logic/host/pay';
import { AlertDialog, cm, type gd } from '#registry';

export type Tree = NonNullable<typeof gd.yaoqianshu.yaoqianshuInfo>;

const ASK_FOR_CARD = 207;
const [FAR, RIPE, TAKEN] = [0, 1, 2];

/** The month card of the money tree, and the row that sells it. */
export const card = () => cm.caishen[1];
export const cardPrice = () => cm.recharge[card()?.rechargeId ?? 0];
/**
 * endTime is in seconds and serverNow() in milliseconds, hence the factor of 1000.
 */
export const hasCard = ({ endTime }: Tree): boolean => endTime * 1000 > serverNow();

export function buyCard(): void {
  const price = cardPrice();
  const answered = (answer: number): void => {
    // Payment starts only on agreement and only if the card's recharge row was found; any other
    // answer does nothing.
    if (answer === AlertDialog.AGREE && price) toPay(price.id);
  };
  AlertDialog.showAlertById(ASK_FOR_CARD, new CallBack3(answered));
}

export interface Fruits {
  row: RowOf<'yaoqianshu'>;
  /** 0 not yet, 1 to be had, 2 taken. */
  basic: number;
  extra: number;
  isOpen: boolean;
}

/** What the levels of the tree bear. */
export function fruitsOf(tree: Tree): Fruits[] {
  const isOpen = hasCard(tree);
  return inOrder(cm.yaoqianshu)
    .filter(({ reward, extraReward }) => reward && extraReward)
    .map((row) => {
      const isReached = row.lv <= tree.level;
      // Taken is tested before reached, since a taken level is also a reached one. At level 3 with
      // reward1 [1, 2], lv 2 is taken, lv 3 ripe and lv 4 far.
      const basic = tree.reward1.includes(row.lv) ? TAKEN : isReached ? RIPE : FAR;
      // The extra fruit needs the card as well: without it a reached level stays far, though one
      // already taken still shows as taken.
      const extra = tree.reward2.includes(row.lv) ? TAKEN : isReached && isOpen ? RIPE : FAR;
      return { row, basic, extra, isOpen };
    });
}

export const isRipe = ({ basic, extra }: Fruits): boolean => basic === RIPE || extra === RIPE;
