/*
 * Fills the shared gd models with sample state so that windows can be opened with something to
 * show. Each key is a window number, and its function returns, through `of`, the arguments for
 * opening that window. Where a window draws from gd, the function writes the model first and only
 * then returns. Times are reckoned from serverNow() when the function runs, so they stay relative
 * to the moment of opening.
 */
import { fillBag } from '../../../../tests/harness/bag';
import { of, type Openings } from '../../../../tests/harness/opening';
import { inOrder, rowsWith } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import { cm, gd, type WindowArgs } from '#registry';

/**
 * Serves both tree windows. The end time lies 900,000 seconds ahead, so hasCard holds. With level
 * 3, reward1 [1, 2] and reward2 [1], a row of lv 2 comes out of fruitsOf with its basic fruit
 * taken and its extra one ripe.
 */
function tree(): WindowArgs {
  gd.bag.coins[2] = 300;
  gd.yaoqianshu.updateYaoqianshuInfo({
    totalCount: 20,
    totalFreeCount: 3,
    usedCount: 6,
    usedFreeCount: 3,
    endTime: Math.floor(serverNow() / 1000) + 900_000,
    level: 3,
    point: 12,
    reward1: [1, 2],
    reward2: [1],
  });
  return of(null);
}

export const openings: Openings = {
  550: () => {
    const reachTime = Math.floor(serverNow() / 1000) - 90_000;
    const rewardState = [1, 2, 3].map((key) => ({ key, value: key === 1 ? 1 : 0 }));
    gd.recharge.allChargeState = 36;
    gd.recharge.setFirstCharge({
      firstTime: 0,
      recordNum: 0,
      firstRechargeBean: [{ level: 1, reachTime, rewardState }],
      newFirstRecBean: [],
    });
    return of(null);
  },
  598: () => {
    fillBag({ itemId: 5639, count: 3 });
    gd.yupeiData.initData({
      dailyPoint: 55,
      dailyTaskInfoList: inOrder(cm.dailytask).map(({ id, count }, i) => {
        // The second task gets its full count; the others get their index, so the first stands at
        // 0 and the third at 2.
        return { id, hasDrawCount: i === 1 ? count : i };
      }),
      dailyRewardDrawList: [1],
    });
    gd.yupeiData.updateCfg(3);
    return of(null, 0);
  },
  610: () => {
    const taskBeanList = rowsWith(cm.qirifengshen_task, 'group', 2).map(({ id, taskId }, i) => {
      // Only the first of the goals joined by '&' is used. A missing task gives NaN here, which
      // finds no goal, and the count below falls back to 0.
      const goalId = Number(cm.task[taskId]?.goals.split('&')[0]);
      // The third task stops at 1, while the others carry the full count of their goal, so
      // finished and unfinished progress show side by side.
      const goalDataList = [{ goalId, curCount: i === 2 ? 1 : (cm.goals[goalId]?.count ?? 0) }];
      return {
        cfgId: id,
        taskBean: { taskId, state: [4, 3, 2][i] ?? 2, goalDataList, subTaskInfo: undefined },
      };
    });
    const activityStartTime = Math.floor(serverNow() / 1000) - 90_000;
    const dataList = [{ group: 2, taskBeanList }];
    gd.task.updateQiRiFengShen({ activityId: 491_001, activityStartTime, dataList, rewardList: [1] });
    return of(null);
  },
  614: () => {
    const [free, paid] = [1, 2];
    const day = (day: number, group: number, rewardState: number) => ({
      activityId: 14_301,
      day,
      group,
      rewardState,
    });
    gd.sevenDays.updateMasterInfo([day(1, free, 2), day(1, paid, 2), day(2, free, 1), day(2, paid, 1)]);
    return of(null);
  },
  745: tree,
  746: tree,
  755: () => of(2),
  758: () => of(1),
  3502: () => of(null, '宝箱里有什么', '302#5&305#1&306#2&103#10'),
};
