import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { gives, Offers, sells, telling } from '../activities/shapes';
import { DAY } from '../../world/days';

const BUNDLE = 43501;
const CARD_DAYS = 30;
const FREE_GIFT = '302#1';

type CardDay = RowOf<'valuecardCfg'>[number] & { type: number };
/** When a hero has bought his cards, by type. Everybody has had the first for a day and a half. */
const begun = ofHero((hero) => new Map([[1, hero.world.seconds() - 1.5 * DAY]]));
const gift = ofHero(() => ({ dayFreeGiftCount: 0 }));

const cardDays = (): CardDay[] =>
  Object.entries(content.tables.valuecardCfg).flatMap(([type, rows]) =>
    inOrder(rows).map((row) => ({ ...row, type: Number(type) })),
  );
/** These days follow each other by the hour of the purchase. */
function isToday(hero: Hero, { type, id }: CardDay): boolean {
  const since = hero.world.seconds() - (begun(hero).get(type) ?? Infinity);
  const day = Math.ceil(since / DAY) || 1;
  return day > 0 && day <= CARD_DAYS && content.tables.valuecardCfg[type]?.[day]?.id === id;
}
const shares = new Offers<CardDay>(
  ({ id }) => id,
  (row, hero) => ({ reward: row.rate, isReached: isToday(hero, row) }),
);

const tellCards = telling(ActivityModel, 244, (hero) => ({
  ...gift(hero),
  valueCarBean: [...begun(hero)].map(([type, begin]) => ({
    type,
    beginTime: Math.floor(begin),
    endTime: Math.floor(begin + CARD_DAYS * DAY),
    reward: shares
      .had(
        hero,
        cardDays().filter((day) => day.type === type),
      )
      .map(({ id }) => id),
  })),
}));
when('entered', (hero) => tellCards(hero));
gives(
  ActivityModel,
  242,
  shares,
  ({ configId }) => cardDays().find(({ id }) => id === configId),
  (hero) => tellCards(hero),
);
on(ActivityModel, 286, (hero) => {
  if (gift(hero).dayFreeGiftCount > 0) return hero.warn('已经领取过了');
  gift(hero).dayFreeGiftCount++;
  hero.gainAll(FREE_GIFT);
  tellCards(hero);
});

const cards = new Offers<RowOf<'valuecardrewardCfg'>>(
  ({ type }) => type,
  ({ rateFirst }) => ({ reward: rateFirst }),
  ({ type }, hero) => begun(hero).has(type),
);
/** A card is sold for a price of its own, and with the others in a bundle. */
const prices = [
  ({ rechargeid }: RowOf<'valuecardrewardCfg'>) => rechargeid,
  () => numberAt(setting(BUNDLE), 0, '&'),
];
for (const priceOf of prices) {
  sells(
    cards,
    () => inOrder(content.tables.valuecardrewardCfg),
    priceOf,
    (hero, { type }) => {
      begun(hero).set(type, hero.world.seconds());
      tellCards(hero);
    },
  );
}
