/*
 * Prepares game data for windows, by window id, and gives what each is opened with; the times are
 * set around the present, so that the activity and the gifts are still fresh.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { serverNow } from '#logic/time/server';
import { gd } from '#registry';

const now = (): number => Math.floor(serverNow() / 1000);

export const openings: Openings = {
  764: () => {
    const window = { activityId: 420_001, beginTime: now() - 60, endTime: now() + 3600 };
    gd.openings.changeActivityConfig([window]);
    return of(null);
  },
  895: () => of({ rate: 7, reward: '302#2&103#5' }),
  3501: () => {
    gd.timeGift.updateData([1, 2, 3].map((configId) => ({ configId, count: 0, time: now() - 600 })));
    return of(null);
  },
};
