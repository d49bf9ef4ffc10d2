import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { gives, Offers, state } from '../activities/shapes';

type Goal = RowOf<'kaifumubiao'>;

/** Rows of higher groups are no goals. */
const LAST_GROUP = 1000;
const goals = (): Goal[] => inOrder(content.tables.kaifumubiao).filter(({ group }) => group <= LAST_GROUP);
/** The first half is reached, by the hero as by the server. */
const isReached = (goal: Goal): boolean => goals().findIndex(({ id }) => id === goal.id) * 2 < goals().length;

const rewards = new Offers<Goal>(
  ({ id }) => id,
  (goal) => ({ reward: goal.reward, isReached: isReached(goal) }),
  (goal) => goals()[0] === goal,
);
const tell = state(ActivityModel, 283, 285, (hero) => ({
  info: goals().map((goal) => ({
    cfgId: goal.id,
    roleCount: isReached(goal) ? goal.gerenCount : 0,
    worldCount: isReached(goal) ? goal.quanfuCount : goal.quanfuCount >> 1,
  })),
  reward: rewards.had(hero, goals()).map(({ id }) => id),
}));
gives(
  ActivityModel,
  284,
  rewards,
  ({ configId }) => goals().find(({ id }) => id === configId),
  (hero) => tell(hero),
);
