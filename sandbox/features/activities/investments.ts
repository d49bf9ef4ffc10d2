import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { DAY, dayOf } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activitiesOf, Offers, sells } from './shapes';

const OPENING = 1002;

/** When a hero has invested in what. Veterans have bought that of the opening. */
const investments = ofHero(({ world }) => {
  const opening = world.veterans ? activitiesOf(OPENING) : [];
  return new Map(opening.map((id) => [id, world.seconds() - 2 * DAY]));
});
/** The day of an investment; 0 for who hasn't bought it. */
export function dayOfInvestment(hero: Hero, activityId: number): number {
  const since = investments(hero).get(activityId);
  return since === undefined ? 0 : dayOf(hero, since);
}

const tell = (hero: Hero): void =>
  hero.send(
    ActivityModel,
    71,
    [...investments(hero).keys()].map((activityId) => ({ activityId, buy: true })),
  );
when('entered', tell);

/** Each is sold once, as a whole: its first day stands for it. */
const plans = new Offers<RowOf<'activitytouzi'>[number]>(
  ({ id }) => id,
  ({ id }, hero) => ({ reward: '', limit: investments(hero).has(id) ? 0 : 1 }),
);
sells(
  plans,
  () => Object.values(content.tables.activitytouzi).flatMap(([first]) => first ?? []),
  ({ recharge }) => recharge,
  (hero, { id }) => {
    investments(hero).set(id, hero.world.seconds());
    tell(hero);
  },
);
