/*
 * Offers the rewards of a table to heroes whose past reaches the index of the row, and keeps the
 * player informed of what he has claimed.
 */
import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { past } from '../../world/past';
import { gives, Offers } from './shapes';

/** Goals of the first days that veterans have reached. */
const REACHED = 3;

const gifts = new Offers<RowOf<'sevenreward'>>(
  ({ id }) => id,
  ({ reward, index }, hero) => ({ reward, isReached: past(hero, REACHED) >= index }),
);
gives(
  ActivityModel,
  196,
  gifts,
  ({ configId }) => content.tables.sevenreward[configId],
  (hero) => {
    // The whole list of claimed rows is sent, not just the latest one.
    const claimed = gifts.had(hero, Object.values(content.tables.sevenreward));
    hero.send(ActivityModel, 149, { activityId: 0, rewardList: claimed.map(({ id }) => id) });
  },
);
