/*
 * Gives the legend a level, a count and three tasks in differing states before windows 239 and 240
 * are opened.
 */
import { cm, gd } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

function earnName(): void {
  gd.xiakeData.updatexiakeReward({ level: 2, count: 6, receiveRec: [1] });
  for (const [i, id] of [208101, 208102, 208103].entries()) {
    // Entries are kept by type, so of two tasks that share one the later would remain.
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
};
