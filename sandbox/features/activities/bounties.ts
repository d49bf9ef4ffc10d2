import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Offers, telling, tellWithGroup } from './shapes';

type Bounty = RowOf<'hefuxuanshang'>;

const pages = [160, 164, 91164];

/** The first bounty of each type is done, the others are ahead. */
const isDone = ({ id, type }: Bounty): boolean =>
  Object.values(content.tables.hefuxuanshang).find((row) => row.type === type)?.id === id;
const bounties = new Offers<Bounty>(
  ({ id }) => id,
  (row) => ({ reward: row.reward, condition: row.condition, isReached: isDone(row) }),
);

const bean = (hero: Hero, row: Bounty) => ({ id: row.id, cfgId: row.id, status: bounties.state(hero, row) });
const tell = telling(ActivityModel, 119, (hero) => ({
  beanList: Object.values(content.tables.hefuxuanshang).map((row) => bean(hero, row)),
}));
for (const page of pages) tellWithGroup(page, tell);

on(ActivityModel, 120, (hero, { activityId, id }) => {
  const row = content.tables.hefuxuanshang[id];
  if (bounties.take(hero, row)) hero.send(ActivityModel, 118, { activityId, bean: bean(hero, row) });
});
