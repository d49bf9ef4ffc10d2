import { checkCondition } from '#logic/conditions/check';
import { DateUtil } from '#logic/DateUtil';
import { fields, lists, numbers } from '#logic/text/joined';
import { RoleModel } from '#net/models/RoleModel';
import { cm, emIns, gd, uim } from '#registry';

/** Cells around the hero that a pick-up card reaches. */
const RADIUS = 10;
const CARDS = 45509;

/** The two cards that do something for a while: the window that offers the lasting one, and where its end is stored. */
const cards = [
  { kind: 1, window: 758, slot: 3 },
  { kind: 2, window: 755, slot: 4 },
] as const;

const buffsOf = (place: number): string => fields(fields(cm.global[CARDS]?.value, ';')[place], '&')[0] ?? '';

/** How far the hero picks up, 0 without a card. */
export function pickUpRadius(): number {
  const buffs = emIns.firstPlayer?.fighterObject?.arpgBuffList ?? {};
  const ids = numbers(buffsOf(0));
  const lasting = emIns.firstPlayer?.playerObject?.foreverBuffer ?? [];
  const has = Object.values(buffs).some(({ buffId }) => ids.includes(buffId));
  return has || lasting.some((id) => ids.includes(id)) ? RADIUS : 0;
}

/** The hero's buff has ended: a trial card's end is stored, and the lasting card offered. */
export function trialBuffEnded(buffId: number): void {
  const place = cards.findIndex((_, at) => lists(buffsOf(at), buffId));
  const card = cards[place];
  if (!card) return;
  RoleModel.ins().send66(card.slot, Math.floor(DateUtil.serverNow() / 1000));
  offer(card);
}

/** At the first login after a card has ended. */
export function checkTrialCards(): void {
  const now = DateUtil.serverNow() / 1000;
  for (const card of cards) {
    const end = gd.player.getRoleGameDataByKey(card.slot);
    if (end > 0 && end < now) offer(card);
  }
}

function offer({ kind, window }: (typeof cards)[number]): void {
  const { player } = gd;
  const condition = kind === 1 ? player.getPickTiYanKaCondition() : player.getRecycTiYanKaCondition();
  if (checkCondition(condition) || (kind === 2 && player.checkEnableForeverRecycBuff())) return;
  uim.show(window, { data: kind, args: [] });
  player.sendNotif(750, kind);
}
