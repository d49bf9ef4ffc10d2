import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { itemCount } from '#logic/text/items';
import { cm, gd } from '#registry';

export type Card = NonNullable<NonNullable<RowOf<'tulu'>[number]>[number]>;
type Stage = RowOf<'tuluReward'>[number];

export const LANDS = [1, 2, 3, 4];
export const TOP = 10;

/** The cards of a land at the hero's levels; those that he lacks at their first. */
export const cardsOf = (land: number): Card[] =>
  inOrder(cm.tulu[land]).flatMap((rows) => {
    const first = inOrder(rows)[0];
    const level = first ? gd.tulu.levelOf(first.order) : 0;
    return rows[level || 1] ?? [];
  });

/** The level that a step reaches: activating one reaches the first. */
export const nextOf = (card: Card): Card | undefined =>
  gd.tulu.levelOf(card.order) ? cm.tulu[card.land]?.[card.order]?.[card.nextLevel] : card;

/** What a step costs: of the card's own item, as many as the next level takes. */
export function priceOf(card: Card): string {
  const own = itemCount(card.cost);
  const next = itemCount(nextOf(card)?.cost);
  return own && next ? `${own.itemId}#${next.count}` : '';
}

/** What the cards of a land together have reached, and what comes next. */
export function stagesOf(land: number): { total: number; now?: Stage | undefined; next?: Stage | undefined } {
  const total = gd.tulu.getTotleLevelByLand(land);
  const stages = cm.tuluReward[land] ?? [];
  return {
    total,
    now: stages.findLast(({ needLevel }) => needLevel <= total),
    next: stages.find(({ needLevel }) => needLevel > total),
  };
}
