import { know, of, type Openings } from '../../../tests/harness/opening';
import { knowDraws } from '../features/hunts/openings';
import { goalNumber } from '#logic/activities/goalNumbers';
import { DAY_MS, DAY_SECONDS, serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { stock } from '../features/shop/openings';
import { shownIn } from './ActivityBoard';
import { knowRaces } from './popups/openings';

const targetOf = (id: number, goal: number): number =>
  (goalNumber(cm.activitys[id]?.activityType ?? 0) === 'row' && cm.goals[goal]?.showCount) || goal;

/** A server on its second day, on which the player has taken one reward of each activity and reached two more. */
export function knowActivities(): void {
  know('serv', { servertime: Date.UTC(2026, 1, 14) });
  const openTime = serverNow() - DAY_MS;
  know('serv', { openTime, hefuTime: openTime, openDay: 2, createDay: 2 });
  const rows = Object.values(cm.activitys);
  for (const group of new Set(rows.map((row) => row.group))) {
    const activityList = rows
      .filter((row) => row.group === group)
      .map(({ id }) => ({
        activityId: id,
        goalBean: (cm.activitygoals[id] ?? []).map(({ goal, type, count }, i) => ({
          goal,
          goalType: type,
          now: i < 3 ? targetOf(id, goal) : 0,
          total: targetOf(id, goal),
          leftCount: count,
          rewardState: [2, 1, 1][i] ?? 0,
          rewardState2: i === 0 ? 1 : 0,
        })),
      }));
    gd.activity.updateActivity({ groupId: group, activityList });
  }
  gd.xunbao.mibaoNewCount[30012] = 75;
  gd.activity.updateHuntPointRewardMessage({ activityId: 30012, rewardList: [3001201] });
  knowDraws();
  knowPasses();
  knowRaces();
  for (const shop of [4, 82, 9111, 9112, 9113]) stock(shop);
  Object.assign(gd.bag.coins, { 2: 320 });
  const day = Math.floor(serverNow() / 1000) - 2 * DAY_SECONDS;
  for (const activityID of [6703, 6707, 600001, 706002]) {
    const rewardList = [activityID * 1000 + 101];
    gd.touziData.refreshData({
      activityID,
      bigReward: false,
      beanList: [{ group: 1, day, day2: day, rewardList }],
    });
  }
  for (const activityId of [37003, 37004]) {
    gd.activity.updateHuiKuiHaoLiData({ activityId, progress: 4, rewardList: [activityId * 100 + 1] });
  }
  gd.activity.updateMiBaoHaoLi({ activityId: 38, group: 0, times: 150, reward: [1, 2] });
}

/** What was bought and reached on the pages of cards, roads and passes. */
function knowPasses(): void {
  const now = Math.floor(serverNow() / 1000);
  gd.activity.changeActivityConfig([
    { activityId: 704001, beginTime: now - 2 * DAY_SECONDS, endTime: now + 9 * DAY_SECONDS },
  ]);
  gd.activity.updateZhanLingData({ activityId: 704001, rewardList: [70400011], cardBeanList: [] });
  const card = { style: 1, buyTime: now - DAY_SECONDS, rewardList: [10701] };
  gd.activity.updateTwoCardInfo({ activityId: 470001, beanList: [{ type: 1, ...card }] });
  gd.activity.updateBaoJiHaoLi({ activityId: 480001, count: 3, dailyCount: 3, rewardList: [48000111] });
  for (const activityId of [1802, 1804]) {
    const beanList = [{ key: 1, valueList: [activityId * 100 + 1] }];
    gd.newTouziData.refreshXiuXingZhiLuData({ activityId, count: 120, touzi: activityId === 1804, beanList });
  }
  const pass = { activityId: 1801, zlCount: 35, recharge: 100, reward1: [1], reward2: [1], reward3: [] };
  gd.longHunZhanLing.updateLongHunZhanLing(pass);
}

export const openings: Openings = {
  390: () => {
    knowActivities();
    return of(null, 2);
  },
  470: () => {
    knowActivities();
    return of(null, 1);
  },
  536: () => {
    knowActivities();
    const groups = new Set(Object.values(cm.activitys).map(({ group }) => group));
    return [...groups].flatMap((group) => shownIn(group).map(({ id }) => of(null, group, id)));
  },
};
