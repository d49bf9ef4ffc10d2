import type { RowOf } from '#config/tables';
import { GOAL_012 } from '#data/shapes/goals';
import { goalNumber } from '#logic/activities/goalNumbers';
import { entries } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { DAY, hadMonday, isWeekend, ofDay } from '../../world/days';
import { missing } from '../../world/conditions';
import { bossesKilled, huntedFor, killedToday } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofEach, ofHero } from '../../world/ofHero';
import { attackOf } from '../../world/Power';
import { Walker } from '../../world/Walker';
import type { World } from '../../world/World';
import { spentOnFormation } from '../growth/formations';
import { rebirths } from '../growth/rebirth';
import { activeRelics } from '../growth/relics';
import { sendLeftovers } from '../mail';
import { daysPaid, daysPaidInRow, paid, sumsOf, yuanToday } from '../orders';
import { beginsWeek, daysOfWeek, daysPlayed, daysPlayedInWeek } from '../role';
import { dayOfInvestment } from './investments';
import { hasJustEnded, isInSight, runs } from './running';
import { halfway, Offers, sellsForGood, state, tellGroup } from './shapes';
import { inRounds } from './times';

type Goal = RowOf<'activitygoals'>[number];
/** What comes anew every weekend, and every week. */
const [WEEKEND, WEEK_OF_RECHARGES] = [19832, 460007];
/** Days with a recharge, in any order or in a row. */
const [DAYS, DAYS_IN_A_ROW] = [222, 223];
const isWeekly = ({ id }: Goal): boolean => inRounds(id);
interface Which {
  activityId: number;
  goalType: number;
  goal: number;
}

/** What the days of an activity ask for, in cents. */
const askedBy = ({ id }: Goal): number => Number(content.tables.activitys[id]?.param);
/** So many days of the week were over when his day began. */
const week = ofHero((hero) => ({ before: daysOfWeek(hero) }));
when('entered', (hero) => void week(hero));
when('dawned', (hero) => void (week(hero).before = daysOfWeek(hero)));
/** So many of his days before this one count. */
const daysBefore = (hero: Hero, goal: Goal): number => (isWeekly(goal) ? week(hero).before : Infinity);
/** Days on which a hero has recharged as much as the activity asks for. */
const daysOfRecharges = (hero: Hero, goal: Goal): number =>
  daysPaid(hero, askedBy(goal), daysBefore(hero, goal));
const daysInRow = (hero: Hero, goal: Goal): number =>
  daysPaidInRow(hero, askedBy(goal), daysBefore(hero, goal));
/** The same in a week, one after the other. One part of it is for whoever comes, another for the sum of its days. */
const SUM = 3;
function weekOfRecharges(hero: Hero, goal: Goal): number {
  const { before } = week(hero);
  if (goal.type === SUM) return sumsOf(hero, before).reduce((sum, cents) => sum + cents, 0);
  return askedBy(goal) > 0 ? daysPaidInRow(hero, askedBy(goal), before) : daysPlayedInWeek(hero);
}

const daysOfLogins = (hero: Hero, goal: Goal): number =>
  isWeekly(goal) ? daysPlayedInWeek(hero) : daysPlayed(hero);

/** Days on which a hero has come on the weekend that is, or was the last one. */
const weekends = ofHero(({ world }) => ({ days: Number(isWeekend(world)) }));
when('entered', (hero) => void weekends(hero));
when('dawned', (hero, passed) => {
  const isNew = hadMonday(hero.world, passed);
  if (isNew) rewards.forget(hero, goalsOfType(WEEKEND));
  weekends(hero).days = (isNew ? 0 : weekends(hero).days) + Number(isWeekend(hero.world));
});

/** The activities of which a hero has had a reward today. */
const ofToday = ofDay(() => ({ rewarded: new Set<number>() }));
/** Merit is won by bringing down any monster. Its goals come one a day: the next one when the last was rewarded before today. */
function merit(hero: Hero, goal: Goal): number {
  const goals = goalsOf(goal.id);
  const isNext = goals.slice(0, goals.indexOf(goal)).every((one) => rewards.count(hero, one) > 0);
  return isNext && !ofToday(hero).rewarded.has(goal.id) ? killedToday(hero) : 0;
}

/** What was done for a goal that names monsters. */
function feats(hero: Hero, goal: Goal): number {
  const row = content.tables.goals[goal.goal];
  return row?.aim ? huntedFor(hero, row) : merit(hero, goal);
}

/** Goals of recharges are met anew every day, except on pages that sum up the days. */
const SUMS = [172, 531, 21007];
const isSum = ({ id }: Goal): boolean => SUMS.includes(content.tables.activitys[id]?.showType ?? 0);
const recharged = (hero: Hero, goal: Goal): number =>
  isSum(goal) ? paid(hero).yuan * 100 : paid(hero).today;
const isDaily = (goal: Goal): boolean => {
  const count = counts[typeOf(goal)];
  return count === yuanToday || (count === recharged && !isSum(goal));
};

const everRecharged = (hero: Hero): number => paid(hero).yuan * 100;
const powerOf = ({ totalPower }: Hero): number => totalPower;
const attack = ({ attributes, career }: Hero): number => attackOf(attributes, career);

/** What the types of activities count. */
const counts: Readonly<Record<number, (hero: Hero, goal: Goal) => number>> = {
  113: ({ level }) => level,
  37: recharged,
  170: everRecharged,
  172: recharged,
  200011: recharged,
  [WEEK_OF_RECHARGES]: weekOfRecharges,
  40401: activeRelics,
  19858: recharged,
  170001: recharged,
  39: daysPlayed,
  55001: yuanToday,
  220: daysOfRecharges,
  [DAYS]: daysOfRecharges,
  [DAYS_IN_A_ROW]: daysInRow,
  1002: (hero, { id }) => dayOfInvestment(hero, id),
  19824: daysOfLogins,
  19828: spentOnFormation,
  [WEEKEND]: (hero) => weekends(hero).days,
  20003: bossesKilled,
  21001: daysOfLogins,
  37001: feats,
  41: attack,
  39021: powerOf,
  40301: feats,
  511: feats,
  60001: ({ level }) => level,
};

const goalsOf = (activityId: number): Goal[] => content.tables.activitygoals[activityId] ?? [];

const typeOf = ({ id }: Goal): number => content.tables.activitys[id]?.activityType ?? 0;
const goalsOfType = (...types: readonly number[]): Goal[] =>
  Object.values(content.tables.activitygoals)
    .flat()
    .filter((goal) => types.includes(typeOf(goal)));

/** The activities whose second rewards are unlocked by a purchase of their own, and the setting that names it. */
const BOUNTIES = 511;
const UNLOCK = 43151;

/** Other second rewards are for who has paid for something here. */
const customers = ofHero(() => ({ hasPaid: false, hasUnlocked: false }));
when('paid', (hero, rechargeId) => {
  const customer = customers(hero);
  customer.hasPaid = true;
  customer.hasUnlocked ||= rechargeId === Number(setting(UNLOCK));
});
sellsForGood((hero, rechargeId) =>
  rechargeId === Number(setting(UNLOCK)) ? customers(hero).hasUnlocked : undefined,
);

function hasExtras(hero: Hero, goal: Goal): boolean {
  const { hasPaid, hasUnlocked } = customers(hero);
  return typeOf(goal) === BOUNTIES ? hasUnlocked : hasPaid;
}

/** What a goal asks for: its number, or the count of the row of `goals` that it names. */
const targetOf = (row: Goal): number =>
  (goalNumber(typeOf(row)) === 'row' && content.tables.goals[row.goal]?.showCount) || row.goal;

function reached(hero: Hero, row: Goal): number {
  return Math.max(counts[typeOf(row)]?.(hero, row) ?? 0, halfway(hero, goalsOf(row.id).map(targetOf)));
}

const keyOf = ({ id, type, goal }: Goal): string => `${id} ${type} ${goal}`;
/** The days of an investment are for who has bought it. */
const isReached = (goal: Goal, hero: Hero): boolean =>
  targetOf(goal) <= reached(hero, goal) &&
  (!content.tables.activitytouzi[goal.id] || dayOfInvestment(hero, goal.id) > 0);
const isFirst = (goal: Goal): boolean => goalsOf(goal.id)[0] === goal;

/** How many heroes have been rewarded for a goal that has something for the first ones only. */
const winners = ofEach((_world: World) => new Map<Goal, number>());
const leftOf = ({ world }: Hero, goal: Goal): number =>
  Math.max(0, goal.count - (winners(world).get(goal) ?? 0));
function countWinner({ world }: Hero, goal: Goal): void {
  winners(world).set(goal, (winners(world).get(goal) ?? 0) + 1);
}

/** Some goals have a reward for each of several conditions: the first that holds decides, else the last. */
function rewardOf({ showReward, spReward, spConditon }: Goal, hero: Hero): string {
  const all = entries(spReward, ';');
  const place = entries(spConditon, ';').findIndex((condition) => !missing(hero, condition));
  return all[place] ?? all.at(-1) ?? showReward;
}

const rewards = new Offers<Goal>(
  keyOf,
  (goal, hero) => ({
    reward: rewardOf(goal, hero),
    condition: goal.conditions,
    isReached: isReached(goal, hero),
    isGone: goal.count > 0 && leftOf(hero, goal) === 0,
  }),
  isFirst,
);
const extraRewards = new Offers<Goal>(keyOf, (goal, hero) => ({
  reward: goal.extraReward,
  isReached: !!goal.extraReward && isReached(goal, hero) && hasExtras(hero, goal),
}));

/** Of what was spent players read the whole sum, however little a goal asks for. */
const spent = [recharged, everRecharged, spentOnFormation];

function goalBean(hero: Hero, goal: Goal) {
  const now = reached(hero, goal);
  return {
    goal: goal.goal,
    goalType: goal.type,
    now: spent.includes(counts[typeOf(goal)]!) ? now : Math.min(targetOf(goal), now),
    total: targetOf(goal),
    leftCount: leftOf(hero, goal),
    rewardState: rewards.state(hero, goal),
    rewardState2: extraRewards.state(hero, goal),
  };
}

/** How far the player knows his hero to be with what is reached by playing. */
const known = ofHero(() => new Map<Goal, string>());
/** Says whether the player doesn't know it yet. */
function isNews(hero: Hero, goal: Goal, { now, rewardState }: ReturnType<typeof goalBean>): boolean {
  const news = `${now} ${rewardState}`;
  const isNew = known(hero).get(goal) !== news;
  known(hero).set(goal, news);
  return isNew;
}

/** The group of the gifts for a rebirth: each comes with the life before. */
const REBIRTH = 66;
const lives = ofHero((hero) => ({ told: rebirths(hero) }));
when('grown', (hero) => {
  const now = rebirths(hero);
  if (lives(hero).told === now) return;
  lives(hero).told = now;
  tellGoals(hero, REBIRTH);
});

function tellGoals(hero: Hero, group: number): void {
  const rows = Object.values(content.tables.activitys).filter(
    (row) => row.group === group && (group !== REBIRTH || !missing(hero, row.conditions)),
  );
  const told = (goal: Goal) => {
    const bean = goalBean(hero, goal);
    isNews(hero, goal, bean);
    return bean;
  };
  const activityList = rows.map(({ id }) => ({ activityId: id, goalBean: goalsOf(id).map(told) }));
  hero.send(ActivityModel, 4, { groupId: group, activityList });
}

on(ActivityModel, 3, (hero, { group }) => {
  tellGoals(hero, group);
  tellGroup(hero, group);
});

/** Some goals may be reached now. */
function tellAll(hero: Hero): void {
  const { activitys, activitygoals } = content.tables;
  const groups = Object.keys(activitygoals).flatMap((id) => activitys[id]?.group ?? []);
  for (const group of new Set(groups)) tellGoals(hero, group);
}
when('levelled', tellAll);
/** Goals that begin anew with the day, or with the week. */
const isAnew = (hero: Hero, goal: Goal, passed: number): boolean =>
  isDaily(goal) || (isWeekly(goal) && beginsWeek(hero, passed));
/** Goals whose reward nobody could take any more: merit counts for its day, and some activities end. */
const isOver = (hero: Hero, goal: Goal, passed: number): boolean =>
  isAnew(hero, goal, passed) ||
  (typeOf(goal) === WEEKEND && hadMonday(hero.world, passed)) ||
  (counts[typeOf(goal)] === feats && !content.tables.goals[goal.goal]?.aim) ||
  (hasJustEnded(hero, goal.id, passed) && !content.tables.activitytouzi[goal.id]);
/** What money has brought isn't lost to those who haven't found its page, either. */
const isForPaying = (goal: Goal): boolean =>
  [recharged, yuanToday, daysOfRecharges, daysInRow, weekOfRecharges].includes(counts[typeOf(goal)]!);
/** What was earned isn't lost at midnight. */
when('dawning', (hero, passed) => {
  if (hero instanceof Walker) return;
  const over = Object.values(content.tables.activitygoals)
    .flat()
    .filter((goal) => runs(hero, goal.id, passed) && isOver(hero, goal, passed))
    .filter((goal) => isForPaying(goal) || isInSight(hero, goal.id));
  const won = over.filter((goal) => rewards.state(hero, goal) === GOAL_012.ready);
  sendLeftovers(hero, '充值活动', rewards.collect(hero, over.filter(isDaily)));
  for (const all of [rewards, extraRewards]) sendLeftovers(hero, '活动', all.collect(hero, over));
  // Before he has it, what is for the first ones only would be gone for himself.
  for (const goal of won) countWinner(hero, goal);
});
when('dawned', (hero, passed) => {
  const anew = Object.values(content.tables.activitygoals)
    .flat()
    .filter((goal) => isAnew(hero, goal, passed));
  for (const all of [rewards, extraRewards]) all.forget(hero, anew);
  tellStates(hero);
});
/** What is recharged, and every new day, changes more than goals. */
function tellStates(hero: Hero): void {
  tellAll(hero);
  const groups = new Set(Object.values(content.tables.activitys).map(({ group }) => group));
  for (const group of groups) tellGroup(hero, group);
}
when('paid', tellStates);

/** Fights, and growing, bring a hero on with some goals. */
const deeds = [feats, bossesKilled, activeRelics, spentOnFormation, powerOf, attack];
function tellDeeds(hero: Hero): void {
  if (!hero.client) return;
  for (const row of Object.values(content.tables.activitygoals).flat()) {
    if (!deeds.includes(counts[typeOf(row)]!)) continue;
    const bean = goalBean(hero, row);
    if (!isNews(hero, row, bean)) continue;
    const { now, total, rewardState: state, rewardState2: state2 } = bean;
    const { id: activityId, goal, type } = row;
    const group = content.tables.activitys[activityId]?.group ?? 0;
    hero.send(ActivityModel, 12, { group, activityId, goal, type, state, state2, now, total });
  }
}
when('killed', tellDeeds);
when('grown', tellDeeds);

/** When a hero was last rewarded for a goal of an activity; the day before he came, if he wasn't. */
const rewarded = ofHero(() => new Map<number, number>());
state(ActivityModel, 233, 234, (hero, activityId) => ({
  time: rewarded(hero).get(activityId) ?? hero.world.seconds() - DAY,
}));

function tellGoal(hero: Hero, row: Goal): void {
  const { rewardState, rewardState2: state2, leftCount } = goalBean(hero, row);
  const { id: activityId, goal, type } = row;
  const group = content.tables.activitys[activityId]?.group ?? 0;
  hero.send(ActivityModel, 2, { group, activityId, goal, type, state: rewardState, state2, leftCount });
}

/** Gives one of a goal's two rewards. */
function claim(hero: Hero, which: Which, offers: Offers<Goal>): void {
  const row = goalsOf(which.activityId).find(
    ({ goal, type }) => goal === which.goal && type === which.goalType,
  );
  // Investments pay to their last day, whenever the sale ends.
  if (row && !runs(hero, row.id) && !content.tables.activitytouzi[row.id]) return hero.warn('活动已结束');
  if (!offers.take(hero, row)) return;
  rewarded(hero).set(row.id, hero.world.seconds());
  ofToday(hero).rewarded.add(row.id);
  if (offers !== rewards || row.count === 0) return tellGoal(hero, row);
  countWinner(hero, row);
  for (const one of hero.world.heroes) tellGoal(one, row);
}
on(ActivityModel, 1, (hero, which) => claim(hero, which, rewards));
on(ActivityModel, 232, (hero, which) => claim(hero, which, extraRewards));

/** Whether the second rewards of a page are unlocked. */
const tellUnlocked = state(ActivityModel, 237, 238, (hero) => ({ result: customers(hero).hasUnlocked }));
when('paid', (hero) => tellUnlocked(hero));
