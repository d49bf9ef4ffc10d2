import type { RowOf } from '#config/tables';
import { inOrder, rowsBy, rowsWith } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { Offers, telling } from '../activities/shapes';

/** A step has a reward for everybody, and one for who has bought the road's card. */
interface Step {
  id: number;
  isPaid: boolean;
}
const keyOf = ({ id, isPaid }: Step): string => `${id} ${isPaid}`;

/** The roads whose card a hero has bought. */
const bought = ofHero(() => new Set<number>());
/** What everybody has gathered. */
const GATHERED = 120;
type Mile = RowOf<'xiuxingroad'>;
const miles = new Offers<Step>(
  keyOf,
  ({ id, isPaid }, hero) => {
    const { activityId, goalsCount, reward, extraReward } = content.tables.xiuxingroad[id]!;
    const isOpen = !isPaid || bought(hero).has(activityId);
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
    touzi: bought(hero).has(activityId),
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
when('paid', (hero, paidId) => {
  const card = inOrder(content.tables.xiuxingroadcard).find(({ rechargeId }) => rechargeId === paidId);
  if (!card) return;
  bought(hero).add(card.activityId);
  tellRoad(hero, card.activityId);
});
