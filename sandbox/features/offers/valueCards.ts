import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Offers, sells, telling } from '../activities/shapes';
import { DAY, ofDay } from '../../world/days';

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
  tell(hero) {
    tellCards(hero);
  },
});

/** The rewards come anew every month that a card goes on. */
function cardDays(hero: Hero): CardDay[] {
  return Object.entries(content.tables.valuecardCfg).flatMap(([key, rows]) => {
    const type = Number(key);
    const begin = owned(hero).get(type)?.begin ?? 0;
    const since = begin + Math.floor((hero.world.seconds() - begin) / MONTH) * MONTH;
    return inOrder(rows).map((row) => ({ ...row, type, since }));
  });
}
/** These days follow each other by the hour of the purchase. */
function isToday(hero: Hero, { type, id, since }: CardDay): boolean {
  const day = Math.ceil((hero.world.seconds() - since) / DAY) || 1;
  return isRunning(hero, type) && content.tables.valuecardCfg[type]?.[day]?.id === id;
}
const shares = new Offers<CardDay>(
  ({ id, since }) => `${id} ${since}`,
  (row, hero) => ({ reward: row.rate, isReached: isToday(hero, row) }),
);

const tellCards = telling(ActivityModel, 244, (hero) => ({
  ...gift(hero),
  valueCarBean: [...owned(hero)].map(([type, { begin, end }]) => ({
    type,
    beginTime: Math.floor(begin),
    endTime: Math.floor(end),
    reward: shares
      .had(
        hero,
        cardDays(hero).filter((day) => day.type === type),
      )
      .map(({ id }) => id),
  })),
}));
when('entered', (hero) => tellCards(hero));
on(ActivityModel, 242, (hero, { configId }) => {
  const day = cardDays(hero).find(({ id }) => id === configId);
  if (shares.take(hero, day)) tellCards(hero);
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
