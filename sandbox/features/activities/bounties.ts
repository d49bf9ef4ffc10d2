import type { RowOf } from '#config/tables';
import { rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { bossesKilled } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { paid } from '../orders';
import { openDay } from '../role';
import { onlineTime } from './online';
import { activitiesOf, Offers, telling, tellWithGroup } from './shapes';

type Bounty = RowOf<'hefuxuanshang'>;

const pages = [160, 164, 91164];

/** What each type of bounty counts, and how much of it the bounties of the type ask for, one after the other. */
const recycled = ofHero(() => ({ pieces: 0 }));
when('recycled', (hero, pieces) => void (recycled(hero).pieces += pieces));
const types: Readonly<Record<number, { count: (hero: Hero) => number; steps: readonly number[] }>> = {
  1: { count: bossesKilled, steps: [1, 3] },
  2: { count: (hero) => recycled(hero).pieces, steps: [10, 50, 20] },
  3: { count: (hero) => 1 + onlineTime(hero), steps: [1, 1800, 3600] },
  4: { count: (hero) => paid(hero).yuan, steps: [1, 30] },
  5: { count: bossesKilled, steps: [1, 5] },
};
const EVERY_DAY = 99;
function isDone(hero: Hero, { id, type, day }: Bounty): boolean {
  const place = rowsWith(content.tables.hefuxuanshang, 'type', type).findIndex((row) => row.id === id);
  const isOpen = day === EVERY_DAY || day <= openDay(hero.world);
  const { count, steps } = types[type] ?? { count: () => 0, steps: [] };
  return isOpen && Math.max(count(hero), past(hero, steps[0] ?? 0)) >= (steps[place] ?? Infinity);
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
when('paid', tellPages);
when('dawned', (hero) => {
  const daily = Object.values(content.tables.hefuxuanshang).filter(({ day }) => day === EVERY_DAY);
  bounties.forget(hero, daily);
  tellPages(hero);
});

on(ActivityModel, 120, (hero, { activityId, id }) => {
  const row = content.tables.hefuxuanshang[id];
  if (!bounties.take(hero, row)) return;
  hero.send(ActivityModel, 118, { activityId, bean: bean(hero, row) });
  tellPages(hero);
});
