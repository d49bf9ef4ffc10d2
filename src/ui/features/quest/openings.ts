import { gd } from '#registry';
import { of, type Openings } from '../../../../tests/harness/opening';

export const openings: Openings = {
  301: () => {
    const goalDataList = [{ goalId: 20202, curCount: 1 }];
    gd.task.dailyTaskDic = { 202: { id: 20203, type: 202, state: 2, goalDataList } as never };
    return of(null);
  },
};
