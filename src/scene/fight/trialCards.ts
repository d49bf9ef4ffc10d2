import { TrialCard, trialCard, trialCardBegan, trialCardEnded } from '#data/player/trialCards';
import { serverNow } from '#logic/time/server';
import { emIns, gd } from '#registry';
import type { ARpgBuffVO } from './ARpgBuffVO';

/** Cells around the hero that a pick-up card reaches; privileges reach less. */
const RADIUS = 10;

/** How far the hero picks up, 0 for his own cell. */
export function pickUpRadius(): number {
  const hero = emIns.firstPlayer?.playerObject;
  const { buffs } = trialCard(TrialCard.PICKUP);
  const running = Object.values(hero?.arpgBuffList ?? {}).map(({ buffId }) => buffId);
  const has = [...running, ...(hero?.foreverBuffer ?? [])].some((buffId) => buffs.includes(buffId));
  return Math.max(has ? RADIUS : 0, gd.privilege.pickup);
}

/** The trial card that a buff comes from. */
const cardOf = (buffId: number) =>
  [TrialCard.PICKUP, TrialCard.RECYCLE].find((kind) => trialCard(kind).buffs.includes(buffId));

/** A buff of the hero runs. */
export function buffBegan({ buffId, endTime }: ARpgBuffVO): void {
  const card = cardOf(buffId);
  if (card) trialCardBegan(card, endTime);
}

/** A buff of the hero has ended: if it came from a trial card, the card has run out. */
export function buffEnded(buffId: number): void {
  const card = cardOf(buffId);
  if (card) trialCardEnded(card, Math.floor(serverNow() / 1000));
}
