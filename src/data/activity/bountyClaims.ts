/*
 * Turns the bounty entries held in `gd.trials` for one activity into claims that a page can list.
 * Each entry is joined with its config row and kept only if its condition and day fit the
 * activity. Then one entry per type remains, and `readyFirst` settles the final order.
 */
import type { RowOf } from '#config/tables';
import { checkCondition } from '#logic/conditions/check';
import type { ActivityRow } from '#logic/activities/running';
import { follow } from '#logic/links';
import { present } from '#logic/lists';
import { groupBy } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import { type Claim, readyFirst } from '../shapes/claims';
import { numberedState } from '../shapes/goals';

type Bounty = RowOf<'hefuxuanshang'>;

/** Pages of bounties: those of merged servers, of the activity's days, and those without a day. */
const [MERGED, OPENING, DAYLESS] = [160, 164, 91_164];
const EVERY_DAY = 99;
/** Activities of this kind of time begin for each player by himself. */
const PERSONAL = 14;

function activityDay({ id, timeType, startTime }: ActivityRow): number {
  const isOwn = timeType === PERSONAL && gd.openings.getRoleActivityData(id);
  // Days count from 1: with a `startTime` of 3 and a `createDay` of 5 this is day 3.
  return isOwn ? gd.openings.getRoleActivityOpenDay(id) : gd.serv.createDay - startTime + 1;
}

function isOfToday(activity: ActivityRow, { day, condition }: Bounty): boolean {
  if (!checkCondition(condition)) return false;
  switch (activity.showType) {
    case MERGED:
      return day === EVERY_DAY || day === gd.serv.hefuDay;
    case OPENING:
      return day === activityDay(activity);
    case DAYLESS:
      return day === EVERY_DAY;
  }
  return false;
}

/** Of each type the bounty that the player works on, else the last one. */
export function bountyClaims(activity: ActivityRow): Claim[] {
  const known = present(gd.trials.MergeServerInfo[activity.id])
    .toSorted((a, b) => a.id - b.id)
    .flatMap((bounty) => {
      const row = cm.hefuxuanshang[bounty.cfgId];
      return row && isOfToday(activity, row) ? { ...bounty, row } : [];
    });
  // The entries were sorted by id, so the lowest id with a status below 2 wins its type. Statuses
  // 2, 1, 0 show the second bounty; 2, 2, 2 show the third.
  const shown = [...groupBy(known, ({ row }) => row.type)]
    .sort(([a], [b]) => a - b)
    .flatMap(([, ofType]) => ofType.find(({ status }) => status < 2) ?? ofType.at(-1) ?? []);
  const isDaily = ({ row }: (typeof shown)[number]): number => Number(row.day !== EVERY_DAY);
  // Bounties for every day come first. The sort is stable, so within both halves the types stay in
  // ascending order.
  const claims = shown
    .toSorted((a, b) => isDaily(a) - isDaily(b))
    .map(
      ({ id, status, row }): Claim => ({
        key: `bounty ${activity.id} ${id}`,
        reward: row.reward,
        title: row.showText,
        state: numberedState(Math.min(2, status)),
        claim: () => ActivityModel.ins().send120(activity.id, id),
        go: row.link ? () => follow(row.link) : undefined,
      }),
    );
  return readyFirst(claims);
}
