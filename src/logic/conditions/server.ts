/*
 * Answers conditions on the server's days, clock, activities and platform, reading the current
 * values at each call.
 */
import { ActivityTimeUtil, cm, gd } from '#registry';
import { isCurrentPlatform } from '../host/platform';
import { lists } from '../text/joined';
import { isRunning } from '../time/dailyEvents';
import { inWindow, minutesToday, serverNow } from '../time/server';
import { type ConditionTests, between } from './Param';

const HOUR_SECONDS = 3600;

/** Tests of the server's calendar and of the platform. */
export const serverTests: ConditionTests = {
  9: ({ n }) => gd.serv.openDay >= n,
  10: ({ n }) => gd.serv.openDay < n,
  37: ({ n }) => gd.serv.hefuCount >= n,
  38: ({ n }) => gd.serv.hefuCount <= n,
  55: ({ p1, p2 }) => inWindow(p1, p2),
  67: ({ n }) => minutesToday() >= n,
  68: ({ text }) => lists(text, gd.serv.curWeekDay),
  70: ({ text }) => isRunning(text),
  // The end is excluded: 600 to 660 holds at 659.9 and no longer at 660.
  105: ({ p1, p2 }) => p1 <= minutesToday() && minutesToday() < p2,
  220: ({ p1 }) => {
    // An id without a row counts as not running.
    const activity = cm.activitys[p1];
    return !!activity && ActivityTimeUtil.checkActivityState(activity);
  },
  // Server time is in milliseconds and the creation time in seconds; n = 2 needs 7200 seconds.
  221: ({ n }) => serverNow() / 1000 - gd.player.roleCreateTime >= n * HOUR_SECONDS,
  225: () => gd.kuafu.iskuafu,
  226: ({ p1, p2 }) => between(p1, gd.serv.openTime / 1000, p2),
  // Two zeros mean no window, and 660.5 is compared as 660.
  262: ({ p1, p2 }) => (p1 === 0 && p2 === 0) || between(p1, Math.floor(minutesToday()), p2),
  336: ({ text }) => {
    const platforms = text && cm.global[text]?.value;
    // Without a parameter, row or value nothing is excluded, so the test passes.
    return !platforms || !isCurrentPlatform(platforms);
  },
  338: ({ text }) => isCurrentPlatform(text),
};
