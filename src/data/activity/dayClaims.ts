/*
 * Builds the claims for three kinds of recharge rewards: packs for today's sum, prizes for a
 * number of days, and a ladder of days. For the first two, entries with flags come from
 * `gd.recharged` and are joined by id with config rows; an entry without a row is dropped. The
 * ladder goes the other way: `ladderDays` picks a group from the config, and `ladderClaims` looks
 * up a status for each of its days.
 */
import type { RowOf } from '#config/tables';
import { globalNumber } from '#logic/globals';
import { Html } from '#logic/Html';
import { openPay } from '#logic/host/pay';
import { inOrder } from '#logic/rows';
import { LingquStatus } from '#logic/states';
import { numberAt } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { cm, gd } from '#registry';
import type { Claim } from '../shapes/claims';
import type { GoalState } from '../shapes/goals';
import type { PrizeEntry } from './prizes';

type Day = RowOf<'activityMillion'>[number][number];

const [ENOUGH, SHORT] = [4013, 49];
/** Rows of this type show from a number of claimed days on. */
const [LATE_TYPE, LATE_DAYS] = [46049, 46050];

const stateOf = ({ flag }: PrizeEntry): GoalState =>
  flag === LingquStatus.Got ? 'claimed' : flag === LingquStatus.CanGet ? 'ready' : 'ahead';

/** A pack with the mark on its first piece. */
export interface DayPack extends Claim {
  badge: string;
}

/** What a recharge of today brings. */
export function dayPackClaims(): DayPack[] {
  // The total is kept in hundredths: 600 is 6 yuan, the unit that `displayprice` is compared in.
  const yuan = gd.recharge.dayTotalRechargeNew / 100;
  return gd.recharged.getLeichongLibaoInfo().flatMap((entry) => {
    const row = cm.dailypaynew[entry.id];
    if (!row) return [];
    const { id, displayprice, text, reward } = row;
    const amount = Html.str1(displayprice, yuan >= displayprice ? ENOUGH : SHORT);
    const state = stateOf(entry);
    return {
      key: `day pack ${id}`,
      reward,
      title: displayprice ? text.replaceAll('{s}', amount) : text,
      state,
      word: state === 'ahead' ? '充值领取' : undefined,
      badge: row.jiaoBiao2,
      claim: () => ActivityModel.ins().send280(id),
      go: openPay,
    };
  });
}

/** Prizes for the number of days with a recharge. */
export const dayPrizeClaims = (): Claim[] =>
  gd.recharged.getLeijiPrizeInfo().flatMap((entry) => {
    const row = cm.daysrewards[entry.id];
    if (!row) return [];
    return {
      key: `day prize ${row.id}`,
      reward: row.reward,
      title: `第${row.showday}天`,
      target: row.showday,
      state: stateOf(entry),
      claim: () => ActivityModel.ins().send281(row.id),
    };
  });

/** Days with a recharge, counted within the prizes that show. */
export function rechargeDays(): number {
  // The last prize already reached decides which group is counted in. If none is reached, id 0 is
  // looked up, and without such a row the count is 0.
  const reached = gd.recharged.getLeijiPrizeInfo().findLast(({ flag }) => flag !== LingquStatus.NotGet);
  const row = cm.daysrewards[reached?.id ?? 0];
  if (!row) return 0;
  const group = inOrder(cm.daysrewards).filter(
    ({ activityid, showgroup }) => activityid === row.activityid && showgroup === row.showgroup,
  );
  const days = group.map(({ collection }) => collection);
  // The count is held to the group's last day and starts at its first: in a group of days 4 to 7,
  // 5 recharged days give 2, and 9 give 4.
  return Math.min(gd.recharged.getLeichongDays(), Math.max(...days)) - Math.min(...days) + 1;
}

/**
 * Indexed by the status of a day; a missing or higher status falls back to 'ahead' in
 * `ladderClaims`.
 */
const LADDER: readonly GoalState[] = ['ahead', 'ahead', 'claimed', 'ready'];

/** The days of the ladder that show now: the group in which the next unclaimed day lies. */
export function ladderDays(activityId: number): Day[] {
  const groups = Object.entries(cm.activityMillion[activityId] ?? {});
  const claimed = gd.recharged.millionMoneyData?.alreadyRewardList.length ?? 0;
  const lateType = globalNumber(LATE_TYPE);
  const isLate = claimed >= numberAt(cm.global[LATE_DAYS]?.value, 0);
  let chosen = inOrder(groups[0]?.[1]);
  let from = 0;
  for (const [place, [, group]] of groups.entries()) {
    const days = inOrder(group);
    const end = from + days.length;
    const isLast = place === groups.length - 1;
    // With two groups of 7 days, 7 claimed days fall to the second group, since the first ends
    // before 7. With 14 the last group stays, though nothing is left in it.
    const holdsNext = claimed >= from && (claimed < end || (isLast && claimed === end));
    // The loop doesn't stop at a match, so a later matching group replaces an earlier one. If none
    // matches, the first group stays.
    if (holdsNext || (isLate && days.some(({ type }) => type === lateType))) chosen = days;
    from = end;
  }
  return chosen.toSorted((a, b) => a.day - b.day);
}

export function ladderClaims(activityId: number): Claim[] {
  const states = gd.recharged.millionTaskStatusArr[activityId] ?? {};
  const claims = ladderDays(activityId).map(({ id, day, money, rate }) => ({
    key: `ladder ${id}`,
    reward: rate,
    title: `第${day}天　累充${money}元`,
    state: LADDER[states[id] ?? 0] ?? 'ahead',
    claim: () => ActivityModel.ins().send240(id, activityId),
  }));
  // Claimed days sink to the end; the stable sort keeps the others in order of day.
  return claims.toSorted((a, b) => Number(a.state === 'claimed') - Number(b.state === 'claimed'));
}
