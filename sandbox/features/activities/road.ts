import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { killed } from '../../world/deeds';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { past } from '../../world/past';
import { paid } from '../orders';
import { Offers, state, tellWithGroup } from './shapes';

/** Points that veterans have gathered. */
const BEFORE = 6;
const IN_HUNDREDTHS = 1;
const PAGE = 1601;

/** What a hero had brought down when the day began, and the points of the days before. */
const days = ofHero(() => ({ kills: 0, points: 0 }));

/** How far a hero is with a task of the day; its text says how far he has to go. */
function taskBean(
  hero: Hero,
  { id, showAim, confirm }: RowOf<'crossMission'>,
  cents: number = paid(hero).today,
) {
  const isRecharge = confirm === IN_HUNDREDTHS;
  const target = Number(/\d+/.exec(showAim)?.[0] ?? 1) * (isRecharge ? 100 : 1);
  return { id, target, progress: Math.min(target, isRecharge ? cents : killed(hero) - days(hero).kills) };
}

function pointsOfDay(hero: Hero, cents?: number): number {
  const done = Object.values(content.tables.crossMission).filter((task) => {
    const { progress, target } = taskBean(hero, task, cents);
    return progress === target;
  });
  return done.reduce((sum, { point }) => sum + point, 0);
}

const allPoints = (hero: Hero): number => past(hero, BEFORE) + days(hero).points + pointsOfDay(hero);

const road = () => Object.values(content.tables.crossReward);
const cells = new Offers<RowOf<'crossReward'>>(
  ({ id }) => id,
  ({ reward, cost }, hero) => ({ reward, isReached: pointsLeft(hero) >= cost }),
  ({ id }) => id <= 2,
);

const spent = (hero: Hero): number => cells.had(hero, road()).reduce((sum, { cost }) => sum + cost, 0);
const pointsLeft = (hero: Hero): number => allPoints(hero) - spent(hero);

const tell = state(ActivityModel, 184, 186, (hero) => ({
  dailyPoint: pointsOfDay(hero),
  totalPoint: allPoints(hero),
  rewardDrawList: cells.had(hero, road()).map(({ id }) => id),
  dailyTaskInfoList: Object.values(content.tables.crossMission).map((task) => taskBean(hero, task)),
}));
when('dawned', (hero, passed) => {
  const day = days(hero);
  // What was paid on his last day has been put away already.
  day.points += pointsOfDay(hero, paid(hero).before.at(-passed));
  day.kills = killed(hero);
  // Who has come to its end begins it anew, with the points that are left.
  if (cells.had(hero, road()).length === road().length) {
    day.points -= spent(hero);
    cells.forget(hero, road());
  }
  tell(hero);
});
tellWithGroup(PAGE, tell);
/** Players hear of the monsters that a task still asks for. */
when('killed', (hero) => {
  const hunts = Object.values(content.tables.crossMission).filter(({ confirm }) => confirm !== IN_HUNDREDTHS);
  const done = killed(hero) - days(hero).kills;
  if (hunts.some((task) => taskBean(hero, task).target >= done)) tell(hero);
});

/** The next cell of the road, and no other. */
on(ActivityModel, 185, (hero, { step }) => {
  const next = cells.had(hero, road()).length + 1;
  if (cells.take(hero, step === next ? content.tables.crossReward[step] : undefined)) tell(hero);
});
