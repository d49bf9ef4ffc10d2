import * as models from '#net/models/index';
import { blankReply } from '../../server/blank';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { tellPaid } from '../orders';
import { state } from './shapes';

const { ActivityModel, RechargeModel } = models;
const DAY = 86_400;

const now = ({ world }: Hero): number => Math.floor(world.timeAt() / 1000);

state(ActivityModel, 217, 218);
state(ActivityModel, 328, 329);
state(models.FreevipModel, 1, 2, () => ({ cfgId: 1 }));
state(models.InfiniteredpacketModel, 1, 3);
state(models.ShenbingchengModel, 2, 3);
state(models.TimegiftModel, 2, 1, (hero) => [{ configId: 1, count: 0, time: now(hero) }]);
state(models.YaoqianshuModel, 1, 2, () => ({ totalCount: 10, totalFreeCount: 1, level: 1 }));

when('entered', (hero) => {
  tellPaid(hero);
  hero.send(RechargeModel, 19, {
    ...blankReply(RechargeModel, 19),
    firstRechargeBean: [
      { level: 1, reachTime: now(hero) - DAY, rewardState: [1, 2, 3].map((key) => ({ key, value: 0 })) },
    ],
  });
});
