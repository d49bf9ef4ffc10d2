import { TaskState } from '#logic/states';
import * as models from '#net/models/index';
import { content } from '../../content';
import { blankReply } from '../../server/blank';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { paid, tellPaid } from '../orders';
import { activityOf, state } from './shapes';

const { ActivityModel, RechargeModel, TaskModel } = models;
const DAY = 86_400;

const now = ({ world }: Hero): number => Math.floor(world.timeAt() / 1000);

state(ActivityModel, 217, 218);
state(ActivityModel, 226, 229, () => ({ residueCount: 1 }));
state(ActivityModel, 228, 231);
state(ActivityModel, 239, 241);
state(ActivityModel, 245, 247, (hero) => ({ rechargeCount: paid(hero).yuan, count: 3 }));
state(ActivityModel, 269, 271);
state(ActivityModel, 279, 282);
state(ActivityModel, 287, 288);
state(ActivityModel, 299, 301);
state(ActivityModel, 302, 304);
state(ActivityModel, 307, 308);
state(ActivityModel, 309, 310, () => ({ round: 1 }));
state(ActivityModel, 319, 320);
state(ActivityModel, 328, 329);
state(ActivityModel, 331, 332);
state(ActivityModel, 334, 333);
state(ActivityModel, 337, 339);
state(ActivityModel, 340, 341);
state(ActivityModel, 344, 345, (hero) => ({ recharge: paid(hero).yuan }));
state(ActivityModel, 347, 348);
state(ActivityModel, 350, 352);
state(ActivityModel, 354, 357);
state(ActivityModel, 295, 297, () => ({ activityId: activityOf(35101), count: 120 }));
state(ActivityModel, 314, 315, (hero) => ({
  beanList: [{ type: 1, style: 1, buyTime: now(hero) - DAY, rewardList: [] }],
}));
// The first half of the goals is reached, by the hero as by the server.
state(ActivityModel, 283, 285, () => {
  const goals = Object.values(content.tables.kaifumubiao).filter(({ gerenCount }) => gerenCount > 0);
  const info = goals.map(({ id, gerenCount, quanfuCount }, place) => {
    const isReached = place < goals.length / 2;
    return { cfgId: id, roleCount: isReached ? gerenCount : 0, worldCount: isReached ? quanfuCount : 0 };
  });
  return { info };
});
state(models.FreevipModel, 1, 2, () => ({ cfgId: 1 }));
state(models.InfiniteredpacketModel, 1, 3);
state(models.ShenbingchengModel, 2, 3);
state(models.TimegiftModel, 2, 1, (hero) => [{ configId: 1, count: 0, time: now(hero) }]);
state(models.YaoqianshuModel, 1, 2, () => ({ totalCount: 10, totalFreeCount: 1, level: 1 }));

const taskBean = (taskId: number, isDone: boolean) => ({
  taskId,
  state: isDone ? TaskState.Finish : TaskState.Accepted,
  goalDataList: [],
  subTaskInfo: undefined,
});

on(ActivityModel, 277, (hero) => {
  const rows = Object.values(content.tables.linglongtouzi);
  hero.send(TaskModel, 29, {
    ...blankReply(TaskModel, 29),
    activityId: activityOf(42004),
    round: 1,
    taskBean: rows.map(({ task }, place) => taskBean(task, place === 0)),
  });
});
on(ActivityModel, 293, (hero, { activityId }) => {
  const rows = Object.values(content.tables.xianshijingxi).filter((row) => row.activityId === activityId);
  const beanList = rows.map(({ id }, place) => taskBean(id, place === 0));
  hero.send(TaskModel, 33, { ...blankReply(TaskModel, 33), activityId, beanList });
});

when('entered', (hero) => {
  tellPaid(hero);
  hero.send(RechargeModel, 19, {
    ...blankReply(RechargeModel, 19),
    firstRechargeBean: [
      { level: 1, reachTime: now(hero) - DAY, rewardState: [1, 2, 3].map((key) => ({ key, value: 0 })) },
    ],
  });
});
