import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { gives, Offers, rowsOf, sells, state } from '../activities/shapes';
import { dayOfLife } from '../role';

const passCards = new Offers<RowOf<'zhanlingGrade'>[number]>(
  ({ activityId, id }) => `${activityId} ${id}`,
  ({ cost }) => ({ reward: '', price: cost }),
);
const cardsOf = (activityId: number) => content.tables.zhanlingGrade[activityId] ?? [];
const passDays = new Offers<RowOf<'zhanlingReward'>[number]>(
  ({ id }) => id,
  ({ reward, limit, lingQuCard, activityId }, hero) => {
    const cards = passCards.had(hero, cardsOf(activityId)).map(({ id }) => id);
    return { reward, isReached: limit <= dayOfLife(hero) && (!lingQuCard || cards.includes(lingQuCard)) };
  },
  ({ limit, lingQuCard }) => limit === 1 && !lingQuCard,
);
const tellPass = state(ActivityModel, 354, 357, (hero, activityId) => ({
  rewardList: passDays.had(hero, content.tables.zhanlingReward[activityId] ?? []).map(({ id }) => id),
  cardBeanList: cardsOf(activityId).map((card) => ({
    key: card.id,
    value: Long.fromNumber(passCards.count(hero, card)),
  })),
}));
gives(
  ActivityModel,
  355,
  passDays,
  ({ configId }) => rowsOf(content.tables.zhanlingReward).find(({ id }) => id === configId),
  (hero, { activityId }) => tellPass(hero, activityId),
);
gives(
  ActivityModel,
  356,
  passCards,
  ({ configId }) =>
    rowsOf(content.tables.zhanlingGrade).find(({ id, cost }) => id === configId && cost !== ''),
  (hero, { activityId }) => tellPass(hero, activityId),
);
sells(
  passCards,
  () => rowsOf(content.tables.zhanlingGrade),
  ({ rechargeId }) => rechargeId,
  (hero, { activityId }) => tellPass(hero, activityId),
);
