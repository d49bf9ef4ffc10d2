import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { activitiesOf } from './shapes';

const OPENING = 1002;

/** What a hero has invested in. Everybody has bought that of the opening. */
const investments = ofHero(() => new Set(activitiesOf(OPENING)));
export const hasInvested = (hero: Hero, activityId: number): boolean => investments(hero).has(activityId);

const tell = (hero: Hero): void =>
  hero.send(
    ActivityModel,
    71,
    [...investments(hero)].map((activityId) => ({ activityId, buy: true })),
  );
when('entered', tell);

when('paid', (hero, rechargeId) => {
  for (const [activityId, [first]] of Object.entries(content.tables.activitytouzi)) {
    if (first?.recharge === rechargeId) investments(hero).add(Number(activityId));
  }
  tell(hero);
});
