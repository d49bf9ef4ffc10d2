/*
 * Sells cards that come in types and styles and pays a reward for each day since the purchase.
 * `twins` remembers the style and time of each type bought; `twinShares` checks claims against it,
 * and a sale writes it before `tellTwins` sends the new state.
 */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { ofHero } from '../../world/ofHero';
import { gives, Offers, sells, state } from '../activities/shapes';
import { DAY, dayOf } from '../../world/days';

const TWINS = 470001;
type TwinDay = RowOf<'twoCard'>[string][number] & { type: number; style: number };
/** The cards that a hero has, by type. Veterans have bought one yesterday. */
const twins = ofHero(
  ({ world }) => new Map(world.veterans ? [[1, { style: 1, buyTime: world.seconds() - DAY }]] : []),
);
/**
 * Type and style exist only as keys of the nested table, where they are strings. They become
 * numbers here because later code compares them with `===`.
 */
const twinDays = (): TwinDay[] =>
  Object.entries(content.tables.twoCard).flatMap(([type, styles]) =>
    Object.entries(styles).flatMap(([style, rows]) =>
      rows.map((row) => ({ ...row, type: Number(type), style: Number(style) })),
    ),
  );
const twinShares = new Offers<TwinDay>(
  ({ id }) => id,
  ({ rate, type, style, day }, hero) => {
    // Without a card `card?.style` is undefined and matches no style, so `card.buyTime` is read
    // only when there is one. A hero with style 1 of a type cannot claim the days of style 2.
    const card = twins(hero).get(type);
    return { reward: rate, isReached: card?.style === style && day <= dayOf(hero, card.buyTime) };
  },
  ({ type, style, day }) => type === 1 && style === 1 && day === 1,
).kept('超值双卡', twinDays, () => TWINS);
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
gives(
  ActivityModel,
  316,
  twinShares,
  ({ configId }) => twinDays().find(({ id }) => id === configId),
  (hero) => tellTwins(hero, TWINS),
);
/** A card is sold as a whole: its first day stands for it. */
const cards = new Offers<TwinDay>(
  ({ type }) => type,
  ({ type }, hero) => ({ reward: '', limit: twins(hero).has(type) ? 0 : 1 }),
);
// The offers are keyed by type alone, and the limit falls to 0 once the type is in `twins`: buying
// one style closes the others of that type.
sells(
  cards,
  () => twinDays().filter(({ day }) => day === 1),
  ({ rechargeId }) => rechargeId,
  (hero, { type, style }) => {
    twins(hero).set(type, { style, buyTime: hero.world.seconds() });
    tellTwins(hero, TWINS);
  },
);
