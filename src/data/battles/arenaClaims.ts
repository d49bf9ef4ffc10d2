/*
 * Builds claims for the arena's achievements out of gd.xiuLuoAchievement: its tasks, in the order
 * that getTaskList gives, and its level rewards, sorted by readyFirst.
 */
import { taskClaim, taskProgress } from '#data/tasks/dailyTasks';
import { inOrder } from '#logic/rows';
import { XiuluozhanchangcjModel } from '#net/models/XiuluozhanchangcjModel';
import { cm, gd } from '#registry';
import { type Claim, readyFirst } from '../shapes/claims';
import { goalState } from '../shapes/goals';

/** The tasks that raise the level of achievements. */
export const arenaTasks = (): Claim[] =>
  gd.xiuLuoAchievement.getTaskList().map(({ cfg }) => {
    // Takes `go` out of the claim, so that it is not copied into the result.
    const { go: _, ...claim } = taskClaim(cfg.id);
    // Later keys win: title, icon and reward come from the achievement's own row.
    return { ...claim, ...taskProgress(cfg.id), title: cfg.name, icon: cfg.picture, reward: cfg.reward };
  });

/** What each level of achievements gives. */
export function arenaLevels(): Claim[] {
  const { level: reached, receiveDic } = gd.xiuLuoAchievement;
  // Level 0 is the start and has nothing to claim.
  const levels = inOrder(cm.xiuluochengjiulevel).filter(({ level }) => level > 0);
  return readyFirst(
    levels.map(({ level, trueReward }) => ({
      key: `arena level ${level}`,
      reward: trueReward,
      title: `达到<font color='0xDFC602'>成就</font>等级<font color='0x01F801'>${level}级</font>即可领取`,
      state: goalState(reached >= level, !!receiveDic[level]),
      claim: () => XiuluozhanchangcjModel.ins().send3(level),
    })),
  );
}
