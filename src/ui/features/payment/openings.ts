/*
 * Sample states for opening windows, keyed by window number. An entry does its work only when it
 * is called: it first writes made-up data into the stores of `gd`, then returns the arguments for
 * the window, which therefore finds its data in place. Some windows share a state through `plan`.
 */
import { of, type Openings } from '../../../../tests/harness/opening';
import { rowsWith } from '#logic/rows';
import { serverNow } from '#logic/time/server';
import { TaskState } from '#logic/states';
import { TaskModel } from '#net/models/TaskModel';
import { cm, gd, type WindowArgs } from '#registry';
import { knowActivities } from '#ui/activity/openings';
import { blankReply } from '../../../../sandbox/server/blank';

const card = (cid: number) => ({ cid, time: 1, reward: 0, firstReward: 0 });

const FLOOR = 12;

/** A tower of which twelve floors are climbed; the first of them has given what it gives. */
function plan(type: number, activityId: number): WindowArgs {
  const steps = rowsWith(cm.linglongtouzi, 'activityId', activityId);
  // The first two tasks are finished but only the first is in `freeRewardList`, so the second
  // still has a free reward to give.
  gd.linglongtouziData.refreshData({
    ...blankReply(TaskModel, 29),
    activityId,
    round: 1,
    freeRewardList: steps.slice(0, 1).map(({ id }) => id),
    taskBean: steps.map(({ task }, i) => ({
      subTaskInfo: undefined,
      taskId: task,
      state: i < 2 ? TaskState.Finish : TaskState.Accepted,
      goalDataList: [{ goalId: task, curCount: FLOOR }],
    })),
  });
  // Tower and floor share one number: floor 12 is 100012 in tower 1 and 200012 in tower 2.
  const floor = { type, configId: type * 100_000 + FLOOR, receive: 0, rewardList: [] };
  gd.tongtianroad.updateInfo(floor);
  return of(0);
}

export const openings: Openings = {
  694: () => of(30),
  237: () => {
    gd.privilege.updateInfo([card(1)]);
    Object.assign(gd.bag.coins, { 2: 480 });
    return of(null, 0);
  },
  244: () => {
    const level = { cfgId: 2, exp: 3, freeVipFreeGift: [1], freeVipPayGift: [1] };
    gd.freeVipData.refreshData(level);
    // Bought 90,000 seconds, or 25 hours, ago and good for 2,592,000 seconds, or 30 days: the card
    // is past its first 24 hours and far from its end.
    const beginTime = Math.floor(serverNow() / 1000) - 90_000;
    const card = { type: 2, beginTime, endTime: beginTime + 2_592_000, reward: [] };
    gd.funds.chaoZhiShuangKa({ dayFreeGiftCount: 0, valueCarBean: [card] });
    return of(null, 1);
  },
  356: () => plan(1, 6702),
  358: () => plan(1, 6702),
  367: () => plan(2, 6709),
  898: () => plan(2, 6709),
  561: () => {
    gd.activity.updateActivity({ groupId: 25, activityList: [] });
    return of(null, 55_001);
  },
  // Type 1 is neither a picture nor a page for `QrCodePop`, so the address is drawn as a code and
  // nothing is requested.
  1001: () => of({ url: 'https://pay.example/order/20260214', cfg: cm.recharge[2], qrCodeType: 1 }),
  1002: () => of({ url: '' }),
  3503: () => {
    knowActivities();
    const infos = [2, 1, 1, 0, 0].map((state, i) => ({ cfgId: i + 1, sequence: i + 1, state }));
    gd.recharge.setDayPayInfo({ infos, dayTotalRecharge: 3000, lifeTotalRecharge: 300 });
    // Both openings look at the same state, once on each tab.
    return [of(null, 0), of(null, 1)];
  },
};
