import { checkCondition } from '#logic/conditions/check';
import { fields, numbers } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { cm, gd, uim } from '#registry';
import { Notif } from '../Notif';

const CARDS = 45509;

/** The cards that lend automatic pick-up and recycling for a while. */
export const TrialCard = { PICKUP: 1, RECYCLE: 2 } as const;
export type Card = (typeof TrialCard)[keyof typeof TrialCard];

/** Where the server keeps when a card ends and when it ran out, and the window that offers the lasting form. */
export const cardKeeps: Record<Card, { end: number; ranOut: number; window: number }> = {
  [TrialCard.PICKUP]: { end: 1, ranOut: 3, window: 758 },
  [TrialCard.RECYCLE]: { end: 2, ranOut: 4, window: 755 },
};

/** A card's buffs, and the condition under which the player has its power for good. */
export function trialCard(card: Card): { buffs: number[]; condition: string } {
  const [buffs = '', ...condition] = fields(fields(cm.global[CARDS]?.value, ';')[card - 1], '&');
  return { buffs: numbers(buffs), condition: condition.join('&') };
}

export function hasForGood(card: Card): boolean {
  const { condition } = trialCard(card);
  return (
    (condition !== '' && checkCondition(condition)) ||
    (card === TrialCard.RECYCLE &&
      (gd.player.checkCanAutoRecycling() || gd.times.checkEnableForeverRecycBuff()))
  );
}

/** A card runs: the server keeps its end, which may come while the player is away. */
export function trialCardBegan(card: Card, endSecond: number): void {
  const { end } = cardKeeps[card];
  if (endSecond > 0 && gd.times.getRoleGameDataByKey(end) !== endSecond)
    RoleModel.ins().send66(end, endSecond);
}

/** A card has run out: the server forgets its end, and the player is offered the lasting form. */
export function trialCardEnded(card: Card, atSecond: number): void {
  const { end, ranOut, window } = cardKeeps[card];
  RoleModel.ins().send66(end, 0);
  RoleModel.ins().send66(ranOut, atSecond);
  if (hasForGood(card)) return;
  uim.show(window, { data: card, args: [] });
  gd.player.sendNotif(Notif.TRIAL_CARD_GONE, card);
}

/** Cards that ran out while the player was away. */
export function checkTrialCards(now: number): void {
  for (const card of [TrialCard.PICKUP, TrialCard.RECYCLE]) {
    const end = gd.times.getRoleGameDataByKey(cardKeeps[card].end);
    if (end > 0 && end <= now) trialCardEnded(card, end);
  }
}
