/*
 * Works out the server second at which the time below a button runs out. `endOf` answers 0 for a
 * row without a timer; otherwise it takes the function that `byId` holds for the row's id, or
 * falls back to the first activity of the group that the row's data names. The functions read
 * tables and server state at the moment of the call and keep nothing, so a caller has to ask again
 * after a change.
 */
import { ActivityTimeUtil } from '#logic/activities/ActivityTimeUtil';
import type { ButtonRow } from '#logic/activities/buttonRules';
import { Global } from '#logic/globals';
import { present } from '#logic/lists';
import { numberAt, numbers } from '#logic/text/joined';
import { DAY_SECONDS, secondsLeft } from '#logic/time/server';
import { cm, gd } from '#registry';

/** The server second at which something ends; 0 for none. */
type End = (row: ButtonRow) => number;

const DOUBLE_REWARDS = 4;
const SIEGE_SECONDS = 3600;

/** The time that the server has given to an activity of the same page and group. */
const pushed =
  (suits: (activityId: number, named: number) => boolean): End =>
  ({ data }) => {
    // With data '9001#7' the activity is 7.
    const named = numberAt(data, 1);
    const row = cm.activitys[named];
    return (
      gd.openings.conditionActivity.find(({ activityId }) => {
        const other = cm.activitys[activityId];
        return (
          !!row && other?.showType === row.showType && other.group === row.group && suits(activityId, named)
        );
      })?.endTime ?? 0
    );
  };
const whileSold = pushed((activityId) => gd.recharge.hasPurchaseLeft(activityId));
const ofSameType = pushed(
  (activityId, named) => cm.activitys[activityId]?.activityType === cm.activitys[named]?.activityType,
);

/**
 * Missing info counts as no end, and so does a list that already holds four rewards.
 */
function doubleRecharge(): number {
  const { alreadyReward, endTime } = gd.recharge.doubleRechargeInfo ?? {};
  return alreadyReward && alreadyReward.length < DOUBLE_REWARDS ? Number(endTime) : 0;
}

/** During the siege nothing is counted. */
function siege(): number {
  const start = gd.siege.sbkStartTime;
  const left = secondsLeft(start);
  // A start 600 seconds ago gives -600, which lies within the hour, so the answer is 0.
  return left <= 0 && left > -SIEGE_SECONDS ? 0 : start;
}

function openingDays(): number {
  // The part before the first '|' holds the first and last day; a missing number counts as 0.
  const [first = 0, last = 0] = numbers(cm.global[Global.CROSS_SERVER_DAYS]?.value.split('|')[0]);
  const { openDay, openTime } = gd.serv;
  return first <= openDay && openDay <= last ? openTime / 1000 + last * DAY_SECONDS : 0;
}

function timeGift(): number {
  const ends = present(Object.values(gd.timeGift.data)).flatMap(({ configId, count, time }) => {
    const gift = cm.timeGifg[configId];
    return gift && count < gift.number ? time + gift.overtime : [];
  });
  // Ends already past are left out, or they would win the minimum. An empty list is caught because
  // `Math.min()` of nothing is Infinity.
  const ahead = ends.filter((end) => secondsLeft(end) > 0);
  return ahead.length > 0 ? Math.min(...ahead) : 0;
}

/** Behind a button stands a group of activities, or a single one. */
function firstOfGroup({ data }: ButtonRow): number {
  const named = numberAt(data, 1);
  // Integer keys come in ascending order, so the lowest id wins. Without a group the named number
  // itself is the activity.
  const [id = named] = Object.keys(gd.activity.activitygroups[named] ?? {});
  const row = cm.activitys[id];
  return (row && ActivityTimeUtil.checkActivityLastTime(row)?.endtime) ?? 0;
}

const byId: Record<number, End | undefined> = {
  223: doubleRecharge,
  63: siege,
  100014: whileSold,
  100021: whileSold,
  100024: whileSold,
  100025: ofSameType,
  100026: ofSameType,
  100027: ofSameType,
  100028: ofSameType,
  42: openingDays,
  100034: timeGift,
};

/** When the time below a button is over; 0 for a button without one. */
export const endOf = (row: ButtonRow): number => (row.timer ? (byId[row.id] ?? firstOfGroup)(row) : 0);
