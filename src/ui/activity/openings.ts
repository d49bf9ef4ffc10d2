import { know, of, type Openings } from '../../../tests/harness/opening';
import { serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { shownIn } from './ActivityBoard';

export const openings: Openings = {
  536: () => {
    const dayAgo = serverNow() - 86_400_000;
    know('serv', { openTime: dayAgo, openDay: 2, createDay: 2, curZeroTime: dayAgo });
    const activityList = Object.entries(cm.activitygoals).map(([id, goals]) => ({
      activityId: Number(id),
      goalBean: goals.map(({ goal, type, count }, i) => ({
        goal,
        goalType: type,
        now: i < 3 ? goal : 1,
        total: goal,
        leftCount: count,
        rewardState: [2, 1, 1][i] ?? 0,
        rewardState2: 0,
      })),
    }));
    gd.activity.updateActivity({ groupId: 1, activityList });
    const groups = new Set(Object.values(cm.activitys).map(({ group }) => group));
    return [...groups].flatMap((group) => shownIn(group).map(({ id }) => of(null, group, id)));
  },
};
