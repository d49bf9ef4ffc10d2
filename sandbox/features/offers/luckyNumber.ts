import { lists } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { when } from '../../world/happenings';
import { ofHero } from '../../world/ofHero';
import { state } from '../activities/shapes';

const MOST = 9;

/** The digits that a hero holds: each pack that is sold beside them brings one. */
const digits = ofHero(({ world }) => (world.veterans ? [3, 7, 1] : []));
const tell = state(ActivityModel, 318, 317, (hero) => ({ playerNums: digits(hero) }));

when('paid', (hero, rechargeId) => {
  const pack = Object.values(content.tables.tongyong).find(({ recharge }) => recharge === rechargeId);
  if (!pack || !lists(content.tables.luckyReward[pack.activityid]?.[0]?.giftId, pack.id)) return;
  if (digits(hero).length < MOST) digits(hero).push(hero.world.whole(0, 9));
  tell(hero, pack.activityid);
});
