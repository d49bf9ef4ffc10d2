import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { gives, Offers } from './shapes';

/** Goals of the first days that everybody has reached before he came here. */
const REACHED = 3;

const gifts = new Offers<RowOf<'sevenreward'>>(
  ({ id }) => id,
  ({ reward, index }) => ({ reward, isReached: REACHED >= index }),
);
gives(
  ActivityModel,
  196,
  gifts,
  ({ configId }) => content.tables.sevenreward[configId],
  (hero) => {
    const claimed = gifts.had(hero, Object.values(content.tables.sevenreward));
    hero.send(ActivityModel, 149, { activityId: 0, rewardList: claimed.map(({ id }) => id) });
  },
);
