import type { RowOf } from '#config/tables';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import type { Hero } from '../../world/Hero';
import { Offers, sells, telling } from '../activities/shapes';

/** A step has a reward for everybody, and one for who has bought the road's card. */
interface Step {
  id: number;
  isPaid: boolean;
}
const keyOf = ({ id, isPaid }: Step): string => `${id} ${isPaid}`;

const cards = new Offers<RowOf<'xiuxingroadcard'>>(
  ({ id }) => id,
  () => ({ reward: '' }),
);
const hasCard = (hero: Hero, activityId: number): boolean =>
  cards.had(hero, rowsWith(content.tables.xiuxingroadcard, 'activityId', activityId)).length > 0;

/** What everybody has gathered. */
const GATHERED = 120;
type Mile = RowOf<'xiuxingroad'>;
const miles = new Offers<Step>(
  keyOf,
  ({ id, isPaid }, hero) => {
    const { activityId, goalsCount, reward, extraReward } = content.tables.xiuxingroad[id]!;
    const isOpen = !isPaid || hasCard(hero, activityId);
    return { reward: isPaid ? extraReward : reward, isReached: isOpen && goalsCount <= GATHERED };
  },
  ({ id, isPaid }) => !isPaid && content.tables.xiuxingroad[id]!.goalsCount * 2 <= GATHERED,
);
const had = (hero: Hero, rows: readonly Mile[], isPaid: boolean) =>
  rows.filter(({ id }) => miles.count(hero, { id, isPaid }) > 0).map(({ id }) => id);
const tellRoad = telling(ActivityModel, 297, (hero, activityId) => {
  const rows = rowsWith(content.tables.xiuxingroad, 'activityId', activityId);
  return {
    count: GATHERED,
    touzi: hasCard(hero, activityId),
    beanList: [false, true].map((isPaid, place) => ({ key: place + 1, valueList: had(hero, rows, isPaid) })),
  };
});
on(ActivityModel, 295, (hero) => {
  for (const id of rowsBy(content.tables.xiuxingroad, 'activityId').keys()) tellRoad(hero, id);
});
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
