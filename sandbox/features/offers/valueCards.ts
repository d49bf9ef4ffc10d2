import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Walker } from '../../world/Walker';
import { DAY, ofDay } from '../../world/days';
import { Offers, sells, telling } from '../activities/shapes';
import { sendLeftovers } from '../mail';

const BUNDLE = 43501;
const CARD_DAYS = 30;
const FREE_GIFT = '302#1';

/** A day's reward, in the month since `since`. */
type CardDay = RowOf<'valuecardCfg'>[number] & { type: number; since: number };
interface Card {
  begin: number;
  end: number;
}
const MONTH = CARD_DAYS * DAY;
/** A hero's cards by type, in server seconds. Veterans have had the first for a day and a half. */
const owned = ofHero((hero) => {
  const begin = hero.world.seconds() - 1.5 * DAY;
  return new Map<number, Card>(hero.world.veterans ? [[1, { begin, end: begin + MONTH }]] : []);
});
const isRunning = (hero: Hero, type: number): boolean =>
  (owned(hero).get(type)?.end ?? 0) > hero.world.seconds();
/** Whether a hero's card of an activity still runs. */
export const holdsCard = (hero: Hero, activityId: number): boolean =>
  inOrder(content.tables.valuecardrewardCfg).some(
    ({ actId, type }) => actId === activityId && isRunning(hero, type),
  );

const gift = ofDay(() => ({ dayFreeGiftCount: 0 }), {
  // A card is paid for all of its days.
  end(hero) {
    if (hero instanceof Walker) return;
    const cards = [...owned(hero).keys()];
    const over = cards.flatMap((type) => daysOf(hero, type).slice(0, isRunning(hero, type) ? -1 : undefined));
    sendLeftovers(hero, '月卡', shares.collect(hero, over));
  },
  tell(hero) {
    tellCards(hero);
  },
});

/** The days of a card that have come; the rewards come anew every month that it goes on, by the hour of the purchase. */
function daysOf(hero: Hero, type: number): CardDay[] {
  const { begin, end } = owned(hero).get(type) ?? { begin: 0, end: 0 };
  const count = Math.ceil((Math.min(hero.world.seconds(), end) - begin) / DAY) || 1;
  return Array.from({ length: count }, (_, i) => {
    const row = content.tables.valuecardCfg[type]?.[(i % CARD_DAYS) + 1];
    return row ? { ...row, type, since: begin + Math.floor(i / CARD_DAYS) * MONTH } : [];
  }).flat();
}
const shares = new Offers<CardDay>(
  ({ id, since }) => `${id} ${since}`,
  ({ rate }) => ({ reward: rate }),
);

const tellCards = telling(ActivityModel, 244, (hero) => ({
  ...gift(hero),
  valueCarBean: [...owned(hero)].map(([type, { begin, end }]) => ({
    type,
    beginTime: Math.floor(begin),
    endTime: Math.floor(end),
    reward: shares.had(hero, daysOf(hero, type).slice(-CARD_DAYS)).map(({ id }) => id),
  })),
}));
when('entered', (hero) => tellCards(hero));
on(ActivityModel, 242, (hero, { configId }) => {
  const running = [...owned(hero).keys()].filter((type) => isRunning(hero, type));
  const today = running.map((type) => daysOf(hero, type).at(-1)).find((day) => day?.id === configId);
  if (shares.take(hero, today)) tellCards(hero);
});
on(ActivityModel, 286, (hero) => {
  if (gift(hero).dayFreeGiftCount > 0) return hero.warn('已经领取过了');
  gift(hero).dayFreeGiftCount++;
  hero.gainAll(FREE_GIFT);
  tellCards(hero);
});

/** Pays for another month, whatever is left of the last one. */
function prolong(hero: Hero, { type }: RowOf<'valuecardrewardCfg'>): void {
  const now = hero.world.seconds();
  const card = owned(hero).get(type);
  const isOn = !!card && card.end > now;
  owned(hero).set(type, isOn ? { ...card, end: card.end + MONTH } : { begin: now, end: now + MONTH });
  tellCards(hero);
}
const sellCards = (
  priceOf: (row: RowOf<'valuecardrewardCfg'>) => number,
  limitOf: (hero: Hero, type: number) => number,
): void =>
  sells(
    new Offers<RowOf<'valuecardrewardCfg'>>(
      ({ type }) => type,
      ({ type, rateFirst }, hero) => ({ reward: rateFirst, limit: limitOf(hero, type) }),
    ),
    () => inOrder(content.tables.valuecardrewardCfg),
    priceOf,
    prolong,
  );
sellCards(
  ({ rechargeid }) => rechargeid,
  (hero, type) => (isRunning(hero, type) ? 0 : Infinity),
);
// Who has one of them already still gets a month of each.
sellCards(
  () => numberAt(setting(BUNDLE), 0, '&'),
  () => Infinity,
);
