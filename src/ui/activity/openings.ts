/*
 * Fills the models with a plausible state of play, so that the activity windows can be opened with
 * something on every kind of row: taken, ready and not yet reached. `knowActivities` sets the
 * server time first, reports progress for each activity in the tables, then lets its helpers add
 * what particular pages need. The exported openings run it before they return the arguments for a
 * window.
 */
import { know, of, type Openings } from '../../../tests/harness/opening';
import { knowDraws } from '#ui/features/hunts/openings';
import { goalNumber } from '#logic/activities/goalNumbers';
import { DAY_MS, DAY_SECONDS, serverNow } from '#logic/time/server';
import { cm, gd } from '#registry';
import { stock } from '#ui/features/shop/openings';
import { shownIn } from './ActivityBoard';
import { knowRaces } from './popups/openings';

/**
 * For kinds that count by row, the goal is a key of cm.goals and the row's showCount is the
 * target. Where that is missing or 0, and for other kinds, the goal number is itself the target.
 */
const targetOf = (id: number, goal: number): number =>
  (goalNumber(cm.activitys[id]?.activityType ?? 0) === 'row' && cm.goals[goal]?.showCount) || goal;

/** A server on its second day, on which the player has taken one reward of each activity and reached two more. */
export function knowActivities(): void {
  // Must come first, since serverNow is read in the next line. Months count from 0, so this is 14
  // February.
  know('serv', { servertime: Date.UTC(2026, 1, 14) });
  const openTime = serverNow() - DAY_MS;
  know('serv', { openTime, hefuTime: openTime, openDay: 2, createDay: 2 });
  const rows = Object.values(cm.activitys);
  // Progress is reported by group, and the Set visits each group once.
  for (const group of new Set(rows.map((row) => row.group))) {
    // The position of a goal decides its state: the first is reached and taken (2), the second and
    // third are reached and ready (1), and later ones stand at 0 of their target.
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
  gd.huntCounts.mibaoNewCount[30012] = 75;
  gd.digs.updateHuntPointRewardMessage({ activityId: 30012, rewardList: [3001201] });
  knowDraws();
  knowPasses();
  knowFeats();
  knowOffers();
  knowRaces();
  for (const shop of [4, 82, 9111, 9112, 9113]) stock(shop);
  Object.assign(gd.bag.coins, { 2: 320 });
  // Two days back, in seconds.
  const day = Math.floor(serverNow() / 1000) - 2 * DAY_SECONDS;
  for (const activityID of [6703, 6707, 600001, 706002]) {
    // Reward ids are built from the activity: 6703 gives 6703101.
    const rewardList = [activityID * 1000 + 101];
    gd.touziData.refreshData({
      activityID,
      bigReward: false,
      beanList: [{ group: 1, day, day2: day, rewardList }],
    });
  }
  for (const activityId of [37003, 37004]) {
    gd.feasts.updateHuiKuiHaoLiData({ activityId, progress: 4, rewardList: [activityId * 100 + 1] });
  }
  gd.draws.updateMiBaoHaoLi({ activityId: 38, group: 0, times: 150, reward: [1, 2] });
}

/** Time online, tasks, bounties and finds, some of them done. */
function knowFeats(): void {
  const { task } = gd;
  // One reward of each is marked as taken, such as 200201 for activity 2002.
  for (const activityId of [2002, 2004, 30004]) {
    gd.feasts.updateOnlineTime({ activityId, onlineTime: 1300, rewardCfgIds: [activityId * 100 + 1] });
  }
  const packs = { activityID: 37002, dailyRewardList: [3700201], leijiRewardList: [3700231] };
  gd.recharged.updateLeichongLibaoInfo({ ...packs, day: 3 });
  const paid = [{ key: 2, value: 30 }];
  gd.recharged.updateMillionMoney({ activityId: 37001, bean: paid, alreadyRewardList: [1] });
  // The Set drops a task row that occurs more than once after flattening. The states run through
  // 2, 3 and 4 in turn, so neighbouring tasks differ.
  const taskList = [...new Set(Object.values(cm.shilianrenwu).flat())].map(({ taskid }, i) => ({
    taskId: taskid,
    state: 2 + (i % 3),
    goalDataList: [],
    subTaskInfo: undefined,
  }));
  task.updateZhiZunShiLianInfo({ activityId: 450001, taskList });
  // Object keys are strings, so + makes them numbers; the status runs through 0, 1 and 2.
  const beanList = Object.keys(cm.hefuxuanshang).map((id, i) => ({ id: +id, cfgId: +id, status: i % 3 }));
  for (const activityId of [1640, 2801, 28003]) gd.trials.updateMergeServer({ activityId, beanList });
  gd.trials.updateCrossInfo({
    dailyPoint: 5,
    totalPoint: 12,
    rewardDrawList: [1, 2, 3],
    dailyTaskInfoList: [],
  });
  // `own` runs through 0, 1 and 2 and is only a helper: 1 becomes a personalRewardCount of 1, 2 a
  // personalCount of 1, and 0 leaves both at 0. It is taken out before the finds are passed on.
  const finds = Object.keys(cm.zhuangbeishoubao).map((id, i) => ({ cfgId: +id, serverCount: 3, own: i % 3 }));
  gd.drops.updateZhuangBeiShouBaoData(
    finds.map(({ own, ...find }) => ({
      ...find,
      personalCount: Number(own === 2),
      personalRewardCount: Number(own === 1),
    })),
  );
  gd.drops.getRecycleLog([{ name: '试剑', itemId: 306, count: 2, time: Math.floor(serverNow() / 1000) }]);
}

/** Small gifts, bosses and altars that wait for the player. */
function knowOffers(): void {
  // The position serves as the state, so 15009 gets 0, 15010 gets 1 and 15011 gets 2.
  for (const [state, activityId] of [15009, 15010, 15011].entries()) {
    gd.offers.updateADiscountInfo({ activityId, totalRechargeCount: 3000, state });
  }
  const bosses = { activityId: 38001, filterList: [1, 2, 3, 4], rewardDrawList: [1] };
  gd.recharged.updateZhuanShuBossChargeBossInfo({ ...bosses, recharge: 30 });
  gd.eventBosses.updateRenHuangJiSiData({ activityId: 39004, taskInfo: [{ order: 1, count: 20 }] });
  const selectReward = [{ key: 3700501, value: 2 }];
  gd.offers.updateLibaozixuanInfo({
    activityId: 37005,
    buyTimes: [{ key: 3700503, value: 1 }],
    selectReward,
  });
}

/** What was bought and reached on the pages of cards, roads and passes. */
function knowPasses(): void {
  const now = Math.floor(serverNow() / 1000);
  // The period began two days ago and has nine to go, so the present lies inside it.
  gd.openings.changeActivityConfig([
    { activityId: 704001, beginTime: now - 2 * DAY_SECONDS, endTime: now + 9 * DAY_SECONDS },
  ]);
  gd.passes.updateZhanLingData({ activityId: 704001, rewardList: [70400011], cardBeanList: [] });
  const card = { style: 1, buyTime: now - DAY_SECONDS, rewardList: [10701] };
  gd.funds.updateTwoCardInfo({ activityId: 470001, beanList: [{ type: 1, ...card }] });
  gd.draws.updateBaoJiHaoLi({ activityId: 480001, count: 3, dailyCount: 3, rewardList: [48000111] });
  // The two activities differ in `touzi`, true for 1804 alone, so both variants can be seen.
  for (const activityId of [1802, 1804]) {
    const beanList = [{ key: 1, valueList: [activityId * 100 + 1] }];
    gd.newTouziData.refreshXiuXingZhiLuData({ activityId, count: 120, touzi: activityId === 1804, beanList });
  }
  const pass = { activityId: 1801, zlCount: 35, recharge: 100, reward1: [1], reward2: [1], reward3: [] };
  gd.longHunZhanLing.updateLongHunZhanLing(pass);
}

/**
 * Each key is the number of a window, and its function prepares the state before giving the
 * arguments to open it with.
 */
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
    // Gathered after the state is known, because what `shownIn` lists can depend on it.
    const groups = new Set(Object.values(cm.activitys).map(({ group }) => group));
    // Gives one opening for each activity shown in each group, where the windows above have a
    // single one.
    return [...groups].flatMap((group) => shownIn(group).map(({ id }) => of(null, group, id)));
  },
};
