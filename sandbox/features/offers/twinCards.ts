import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { gives, Offers, seconds, state } from '../activities/shapes';
import { DAY, dayOf } from './days';

type TwinDay = RowOf<'twoCard'>[string][number] & { type: number; style: number };
/** The cards that a hero has, by type. Everybody has bought one yesterday. */
const twins = ofHero((hero) => new Map([[1, { style: 1, buyTime: seconds(hero) - DAY }]]));
const twinDays = (): TwinDay[] =>
  Object.entries(content.tables.twoCard).flatMap(([type, styles]) =>
    Object.entries(styles).flatMap(([style, rows]) =>
      rows.map((row) => ({ ...row, type: Number(type), style: Number(style) })),
    ),
  );
const twinShares = new Offers<TwinDay>(
  ({ id }) => id,
  ({ rate, type, style, day }, hero) => {
    const card = twins(hero).get(type);
    return { reward: rate, isReached: card?.style === style && day <= dayOf(hero, card.buyTime) };
  },
  ({ type, style, day }) => type === 1 && style === 1 && day === 1,
);
const tellTwins = state(ActivityModel, 314, 315, (hero) => ({
  beanList: [...twins(hero)].map(([type, card]) => ({
    type,
    ...card,
    rewardList: twinShares
      .had(
        hero,
        twinDays().filter((day) => day.type === type),
      )
      .map(({ id }) => id),
  })),
}));
const TWINS = 470001;
gives(
  ActivityModel,
  316,
  twinShares,
  ({ configId }) => twinDays().find(({ id }) => id === configId),
  (hero) => tellTwins(hero, TWINS),
);
when('paid', (hero, paidId) => {
  const card = twinDays().find(({ rechargeId }) => rechargeId === paidId);
  if (!card) return;
  twins(hero).set(card.type, { style: card.style, buyTime: seconds(hero) });
  tellTwins(hero, TWINS);
});
