/*
 * Runs a pass through the first seven days of a hero's life, with free rewards and others that
 * need a card. Cards can be claimed for their cost or bought by recharge, and both ways count in
 * the same offers. The daily rewards look there to see which cards he has. After the last day,
 * what was reached and not taken comes by mail.
 */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content } from '../../content';
import { DAY } from '../../world/days';
import { when } from '../../world/happenings';
import { Walker } from '../../world/Walker';
import { activitiesOf, gives, Offers, rowsOf, sells, state } from '../activities/shapes';
import { tellsTimes } from '../activities/times';
import { sendLeftovers } from '../mail';
import { dayOfLife, lastFirstDay } from '../role';

const PAGE = 70401;
/** A pass runs through the first days of each hero. */
const DAYS = 7;
// On day 3 the pass began two days before midnight and ends seven days after that beginning.
tellsTimes((hero) => {
  const beginTime = hero.world.midnight / 1000 - (dayOfLife(hero) - 1) * DAY;
  return activitiesOf(PAGE).map((activityId) => ({ activityId, beginTime, endTime: beginTime + DAYS * DAY }));
});

/**
 * The key joins activity and id, so cards with the same id in two activities are counted apart.
 */
const passCards = new Offers<RowOf<'zhanlingGrade'>[number]>(
  ({ activityId, id }) => `${activityId} ${id}`,
  ({ cost }) => ({ reward: '', price: cost }),
);
const cardsOf = (activityId: number) => content.tables.zhanlingGrade[activityId] ?? [];
const passDays = new Offers<RowOf<'zhanlingReward'>[number]>(
  ({ id }) => id,
  ({ reward, limit, lingQuCard, activityId }, hero) => {
    const cards = passCards.had(hero, cardsOf(activityId)).map(({ id }) => id);
    // What is paid for comes also to who stays away.
    const day = lingQuCard ? dayOfLife(hero) : lastFirstDay(hero);
    // With a limit of 5, a dayOfLife of 6 and a lastFirstDay of 3, a card's reward is reached if
    // he has that card, but a free one isn't.
    return { reward, isReached: limit <= day && (!lingQuCard || cards.includes(lingQuCard)) };
  },
  ({ limit, lingQuCard }) => limit === 1 && !lingQuCard,
);
when('dawned', (hero) => {
  // Day 8 is the first on which leftovers are sent; until then he can still claim them himself.
  if (hero instanceof Walker || dayOfLife(hero) <= DAYS) return;
  sendLeftovers(hero, '圣器战令', passDays.collect(hero, rowsOf(content.tables.zhanlingReward)));
});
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
// A card without a cost isn't found here, so it can't be had for nothing and is left to the
// recharge below.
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
