import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { bossesKilled } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { afterOnline, onlineToday } from '../../world/online';
import { past } from '../../world/past';
import { paid, yuanToday } from '../orders';
import { dayOfLife, openDay } from '../role';
import { runs } from './running';
import { activitiesOf, Offers, telling, tellWithGroup } from './shapes';

type Bounty = RowOf<'hefuxuanshang'>;

const pages = [160, 164, 91164];

/** What a hero has done today. */
const today = ofHero((hero) => ({ bosses: past(hero, 1), pieces: past(hero, 10) }));
const pieces = ofHero(() => ({ recycled: 0 }));
when('killed', (hero, { isBoss }) => void (today(hero).bosses += Number(isBoss)));
when('recycled', (hero, more) => {
  today(hero).pieces += more;
  pieces(hero).recycled += more;
});
when('dawned', (hero) => void Object.assign(today(hero), { bosses: 0, pieces: 0 }));

const HALF_AN_HOUR = 1800;
/** How much each bounty asks for, of what was done today or, where its text sums up, ever. */
const aims: Readonly<Record<number, readonly [needed: number, count: (hero: Hero) => number]>> = {
  1: [1, (hero) => today(hero).bosses],
  2: [3, (hero) => today(hero).bosses],
  3: [10, (hero) => today(hero).pieces],
  4: [50, (hero) => today(hero).pieces],
  5: [1, () => 1],
  6: [HALF_AN_HOUR, onlineToday],
  7: [1, yuanToday],
  8: [1, (hero) => today(hero).bosses],
  9: [2 * HALF_AN_HOUR, onlineToday],
  10: [5, bossesKilled],
  11: [20, (hero) => pieces(hero).recycled],
  12: [30, (hero) => paid(hero).yuan],
};
const EVERY_DAY = 99;
function isDone(hero: Hero, { id, day }: Bounty): boolean {
  const [needed, count] = aims[id] ?? [Infinity, () => 0];
  const isOfToday = [EVERY_DAY, openDay(hero.world), dayOfLife(hero)].includes(day);
  return isOfToday && count(hero) >= needed;
}
const bounties = new Offers<Bounty>(
  ({ id }) => id,
  (row, hero) => ({ reward: row.reward, condition: row.condition, isReached: isDone(hero, row) }),
);

const bean = (hero: Hero, row: Bounty) => ({ id: row.id, cfgId: row.id, status: bounties.state(hero, row) });
const tell = telling(ActivityModel, 119, (hero) => ({
  beanList: Object.values(content.tables.hefuxuanshang).map((row) => bean(hero, row)),
}));
for (const page of pages) tellWithGroup(page, tell);
/** All pages show the same bounties. */
function tellPages(hero: Hero): void {
  for (const id of pages.flatMap(activitiesOf)) tell(hero, id);
}
when('killed', (hero, { isBoss }) => {
  if (isBoss) tellPages(hero);
});
when('recycled', tellPages);
afterOnline([HALF_AN_HOUR, 2 * HALF_AN_HOUR], tellPages);
when('paid', tellPages);
when('dawned', (hero) => {
  const daily = Object.values(content.tables.hefuxuanshang).filter(({ day }) => day === EVERY_DAY);
  bounties.forget(hero, daily);
  tellPages(hero);
});

on(ActivityModel, 120, (hero, { activityId, id }) => {
  const row = content.tables.hefuxuanshang[id];
  if (!runs(hero, activityId)) return hero.warn('活动已结束');
  if (!bounties.take(hero, row)) return;
  hero.send(ActivityModel, 118, { activityId, bean: bean(hero, row) });
  tellPages(hero);
});
