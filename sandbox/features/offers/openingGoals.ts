/*
 * Works out how far a hero has come with a list of goals, tells him, and lets him claim the reward
 * of what he has reached. Goals are read from the content table on each use and progress is
 * computed from the hero's deeds, so what was claimed is the only thing to remember. A goal needs
 * both the town and the hero: the two tests meet in the Offers that claims, messages and the
 * closing mail share.
 */
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { bossesKilled, huntedFor } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { past } from '../../world/past';
import { Walker } from '../../world/Walker';
import { openDay } from '../../world/days';
import { hasJustEnded } from '../activities/running';
import { gives, Offers, state } from '../activities/shapes';
import { sendLeftovers } from '../mail';

type Goal = RowOf<'kaifumubiao'>;

/** Rows of higher groups are no goals. */
const LAST_GROUP = 1000;
const goals = (): Goal[] => inOrder(content.tables.kaifumubiao).filter(({ group }) => group <= LAST_GROUP);
/** What the groups of goals count: levels, and bosses. */
const counts: Readonly<Record<number, (hero: Hero) => number>> = { 1: ({ level }) => level, 2: bossesKilled };
/** Others count one kind of monster: that of a row of `goals`. */
const hunts: Readonly<Record<number, number>> = { 40600109: 21, 40600110: 61, 40600111: 111 };
/**
 * An id without an entry in `hunts` looks up row 0, and without such a row the count is 0.
 */
function huntCount(hero: Hero, { id }: Goal): number {
  const row = content.tables.goals[hunts[id] ?? 0];
  return row ? huntedFor(hero, row) : 0;
}
/** The town reaches a goal a day. */
const isTownThere = ({ world }: Hero, goal: Goal): boolean =>
  goals().findIndex(({ id }) => id === goal.id) < openDay(world);
/**
 * A group without an entry in `counts` is taken as a hunt. The result is capped at the goal: with
 * a gerenCount of 50, level 62 gives 50.
 */
const countOf = (hero: Hero, goal: Goal): number =>
  Math.min(goal.gerenCount, Math.max(counts[goal.group]?.(hero) ?? huntCount(hero, goal), past(hero, 10)));
const isReached = (hero: Hero, goal: Goal): boolean =>
  isTownThere(hero, goal) && countOf(hero, goal) >= goal.gerenCount;

const rewards = new Offers<Goal>(
  ({ id }) => id,
  (goal, hero) => ({ reward: goal.reward, isReached: isReached(hero, goal) }),
  (goal) => goals()[0] === goal,
);
/**
 * Until the town is there, half of its number is shown, rounded down: 5 becomes 2.
 */
const tell = state(ActivityModel, 283, 285, (hero) => ({
  info: goals().map((goal) => ({
    cfgId: goal.id,
    roleCount: countOf(hero, goal),
    worldCount: isTownThere(hero, goal) ? goal.quanfuCount : goal.quanfuCount >> 1,
  })),
  reward: rewards.had(hero, goals()).map(({ id }) => id),
}));
gives(
  ActivityModel,
  284,
  rewards,
  ({ configId }) => goals().find(({ id }) => id === configId),
  (hero) => tell(hero),
);
/** What was earned and not taken when the activity ends comes by mail. */
when('dawning', (hero, passed) => {
  if (hero instanceof Walker) return;
  const over = goals().filter(({ activityId }) => hasJustEnded(hero, activityId, passed));
  sendLeftovers(hero, '开服目标', rewards.collect(hero, over));
});
when('levelled', (hero) => tell(hero));
when('dawned', (hero) => tell(hero));
// The test is for equality, so a hunt already past its number causes no more messages.
when('killed', (hero, { isBoss }) => {
  if (isBoss || goals().some((goal) => huntCount(hero, goal) === goal.gerenCount)) tell(hero);
});
