import { callsForPay, checkCostItems } from '#logic/items/costs';
import { itemCounts } from '#logic/text/items';
import type { Joined } from '#logic/text/joined';
import type { Button } from '#platform/ui/Button';
import { gd, ncm, uim } from '#registry';
import { AlertDlgManager } from '#ui/framework/alerts/AlertDlgManager';

const WAYS = 808;

/** Something that a player can do. Without `run` it shows, but rests. */
export interface Act {
  caption: string;
  /** With `false` nothing was asked of the server yet. */
  run?(): unknown;
  /** Why it rests: told at a tap. */
  hint?: string;
  /** Whether a red dot asks for it; a deal's price decides unless this does. */
  dot?: boolean;
}

/** An act with a price ("id#count&id#count"). With `lack` a missing price is told at the tap; else the server decides. */
export interface Deal extends Act {
  price?: Joined;
  lack?: string;
  /** Bound money and items don't pay for it. */
  unbound?: boolean;
  /** It buys what is missing of its price, or tells by itself why it can't. */
  buysLack?: boolean;
}

/** Whether all of a deal's price is held. */
export const isHeld = ({ price, unbound }: Deal): boolean => checkCostItems(price, !unbound);

/** Whether a red dot asks for it. */
export const asksForIt = ({ run, dot, price, unbound }: Deal): boolean =>
  !!run && (dot ?? callsForPay(price, !unbound));

/** Lets a button look like an act. One that rests but has something to say can still be tapped. */
export function dressButton(button: Button, { caption, run, hint }: Act): void {
  button.label = caption;
  button.enabled = !!run || !!hint;
  button.currentState = run ? 'up' : 'disabled';
}

/** What keeps a deal from being done now; none when it can be. */
export function refusal(deal: Deal): string | undefined {
  if (!deal.run) return deal.hint ?? '';
  return deal.lack && !isHeld(deal) ? deal.lack : undefined;
}

/** Opens where the first thing can be got that is missing from a price. Who lacks the currency that is paid for may pay. */
export function showSource({ price, unbound }: Pick<Deal, 'price' | 'unbound'>): void {
  // What the deal has opened by itself would close again, and a question of its own offers another way.
  if (uim.getUI(WAYS) || AlertDlgManager.Instance.open) return;
  const lack = itemCounts(price).find(({ itemId, count }) => gd.bag.getCount(itemId, !unbound) < count);
  if (lack && gd.using.hasSource(lack.itemId)) gd.using.showLack(lack.itemId, lack.count, !unbound);
}

/** Whether a price is held; who lacks some of it is told what, and where to get it. */
export function canPay(price: Joined): boolean {
  const isPaid = checkCostItems(price, true, true);
  if (!isPaid) showSource({ price });
  return isPaid;
}

/** Does it, or tells why not and what helps. Says whether it was done. */
export function perform(deal: Deal): boolean {
  const refused = refusal(deal);
  const isPaid = deal.buysLack || isHeld(deal);
  if (refused) ncm.err(refused);
  const isDone = refused === undefined && deal.run?.() !== false;
  // What has no `lack` the server refuses, and what asks first comes back here.
  if (deal.run && !isPaid && (refused || isDone)) showSource(deal);
  return isDone;
}
