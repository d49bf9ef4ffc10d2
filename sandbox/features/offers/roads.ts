/*
 * Tracks how far each hero has come on each road by his kills and gives out the rewards on the
 * way. Dawn fixes the count at which a road starts, `gathered` measures from there, and the
 * `miles` offers compare that with a row's goal and, for paid steps, with the ownership of a card.
 * Claims, card sales, kills, dawns and page requests all end in `tellRoad`, which sends the hero
 * his current standing.
 */
import type { RowOf } from '#config/tables';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { killed } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { runs } from '../activities/running';
import { Offers, sells, telling } from '../activities/shapes';

/** A step has a reward for everybody, and one for who has bought the road's card. */
interface Step {
  id: number;
  isPaid: boolean;
}
/**
 * The free and the paid step of a row share its id, so the key needs both: row 7 gives "7 false"
 * and "7 true", which are counted apart.
 */
const keyOf = ({ id, isPaid }: Step): string => `${id} ${isPaid}`;

const cards = new Offers<RowOf<'xiuxingroadcard'>>(
  ({ id }) => id,
  () => ({ reward: '' }),
);
const hasCard = (hero: Hero, activityId: number): boolean =>
  cards.had(hero, rowsWith(content.tables.xiuxingroadcard, 'activityId', activityId)).length > 0;

/** What a hero has gathered in all: each monster is worth a step. Veterans have gone some way. */
const GATHERED = 120;
const inAll = (hero: Hero): number => past(hero, GATHERED) + killed(hero);
/** And what he had when a road began, whose value counts from there. */
const before = ofHero(() => new Map<number, number>());
// As long as a road does not run, each dawn overwrites its starting count; once it runs, the count
// stays put. A hero with 300 in all at the last such dawn and 340 now has gathered 40. Without an
// entry the start is 0, so everything he has counts.
when('dawned', (hero, passed) => {
  for (const { activityId } of inOrder(content.tables.xiuxingroadcard)) {
    if (!runs(hero, activityId, passed)) before(hero).set(activityId, inAll(hero));
  }
});
const gathered = (hero: Hero, activityId: number): number =>
  inAll(hero) - (before(hero).get(activityId) ?? 0);
type Mile = RowOf<'xiuxingroad'>;
/**
 * A paid step takes its reward from `extraReward` and also needs the card, but both steps of a row
 * share one goal. The last predicate holds for free steps with a goal of up to 60, half of
 * `GATHERED`.
 */
const miles = new Offers<Step>(
  keyOf,
  ({ id, isPaid }, hero) => {
    const { activityId, goalsCount, reward, extraReward } = content.tables.xiuxingroad[id]!;
    const isOpen = !isPaid || hasCard(hero, activityId);
    return {
      reward: isPaid ? extraReward : reward,
      isReached: isOpen && goalsCount <= gathered(hero, activityId),
    };
  },
  ({ id, isPaid }) => !isPaid && content.tables.xiuxingroad[id]!.goalsCount * 2 <= GATHERED,
).kept(
  '修行之路',
  () =>
    inOrder(content.tables.xiuxingroad).flatMap(({ id }) => [false, true].map((isPaid) => ({ id, isPaid }))),
  ({ id }) => content.tables.xiuxingroad[id]!.activityId,
);
const had = (hero: Hero, rows: readonly Mile[], isPaid: boolean) =>
  rows.filter(({ id }) => miles.count(hero, { id, isPaid }) > 0).map(({ id }) => id);
const tellRoad = telling(ActivityModel, 297, (hero, activityId) => {
  const rows = rowsWith(content.tables.xiuxingroad, 'activityId', activityId);
  return {
    count: gathered(hero, activityId),
    touzi: hasCard(hero, activityId),
    beanList: [false, true].map((isPaid, place) => ({ key: place + 1, valueList: had(hero, rows, isPaid) })),
  };
});
const tellRoads = (hero: Hero): void => {
  for (const id of rowsBy(content.tables.xiuxingroad, 'activityId').keys()) tellRoad(hero, id);
};
on(ActivityModel, 295, tellRoads);
when('dawned', tellRoads);
/** The page shows every step. */
when('killed', (hero) => {
  if (hero.client) tellRoads(hero);
});
// An unknown `configId` passes undefined to `take`; `row!` relies on that being refused.
on(ActivityModel, 296, (hero, { configId, big }) => {
  const row = content.tables.xiuxingroad[configId];
  if (miles.take(hero, row && { id: configId, isPaid: big })) tellRoad(hero, row!.activityId);
});
sells(
  cards,
  () => inOrder(content.tables.xiuxingroadcard),
  ({ rechargeId }) => rechargeId,
  (hero, { activityId }) => tellRoad(hero, activityId),
);
