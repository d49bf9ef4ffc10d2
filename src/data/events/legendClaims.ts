import { checkCondition } from '#logic/conditions/check';
import { pursue, taskClaim, taskProgress } from '#data/tasks/dailyTasks';
import { Html } from '#logic/Html';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import { goalState } from '../shapes/goals';

/** Tasks of this kind count in hundredths. */
const IN_CENTS = 503;

/** The tasks of a group of the hero legend that the player has, what can be claimed first. */
export const legendTasks = (group: number): Claim[] =>
  gd.xiakeData.getTaskByType(group).map(({ cfg, info }) => {
    const { now, target } = taskProgress(cfg.taskId);
    const claim = taskClaim(cfg.taskId);
    const isRecharge = gd.xiakeData.TASK_CHONGZHI.includes(info.type);
    return {
      ...claim,
      title: isRecharge ? `${claim.title}<br>${Html.str('活动期间充值有效', Html.New126)}` : claim.title,
      icon: `dx_${cfg.pic}`,
      now: info.type === IN_CENTS ? Math.ceil(now / 100) : now,
      target,
      go: cfg.hyperlink
        ? () => {
            if (checkCondition(cm.task[cfg.taskId]?.condition)) pursue(cfg.taskId, cfg.hyperlink);
          }
        : undefined,
    };
  });

/** What each level of the legend gives. */
export const legendLevels = (): Claim[] =>
  gd.xiakeData.getXiakeList().map(({ id, layer, levelinfo, reward, activityId }) => ({
    key: `legend ${id}`,
    reward,
    title: `${layer}级　${levelinfo}`,
    state: goalState(gd.xiakeData.canReward(id) > 0, gd.xiakeData.canReward(id) > 1),
    word: gd.xiakeData.canReward(id) > 0 ? undefined : '暂未达成',
    claim: () => ActivityModel.ins().send191(activityId, layer),
  }));

/** The groups of tasks, by their names. */
export const legendGroups = () =>
  gd.xiakeData.getxiakeTaskCfgs().map(({ cfg, group }) => ({
    key: group,
    name: cfg.groupName,
    dot: gd.xiakeData.checkRedByGroup(group),
  }));
