import { cm, gd } from '#registry';
import { know, of, type Openings } from '../../../../tests/harness/opening';

function earnName(): void {
  gd.xiakeData.updatexiakeReward({ level: 2, count: 6, receiveRec: [1] });
  for (const [i, id] of [208101, 208102, 208103].entries()) {
    const type = cm.task[id]?.type ?? 0;
    const goalDataList = [{ goalId: Number(cm.task[id]?.goals), curCount: i }];
    gd.task.dailyTaskDic[type] = { id, type, state: [2, 3, 2][i], goalDataList } as never;
  }
}

export const openings: Openings = {
  239: () => {
    earnName();
    return of(null);
  },
  240: () => {
    earnName();
    return of(null);
  },
  560: () => {
    const dailyTaskInfoList = [
      { id: 1, progress: 10, target: 10 },
      { id: 2, progress: 12, target: 50 },
      { id: 3, progress: 200, target: 600 },
    ];
    know('activity', { crossInfo: { dailyPoint: 2, totalPoint: 2, rewardDrawList: [1], dailyTaskInfoList } });
    return of(39007);
  },
};
