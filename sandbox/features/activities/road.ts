import type { RowOf } from '#config/tables';
import { ActivityModel } from '#net/models/ActivityModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { killed } from '../../world/deeds';
import type { Hero } from '../../world/Hero';
import { past } from '../../world/past';
import { paid } from '../orders';
import { Offers, state, tellWithGroup } from './shapes';

/** Points that veterans have gathered. */
const BEFORE = 6;
const IN_HUNDREDTHS = 1;
const PAGE = 1601;

/** How far a hero is with a task of the day; its text says how far he has to go. */
function taskBean(hero: Hero, { id, showAim, confirm }: RowOf<'crossMission'>) {
  const isRecharge = confirm === IN_HUNDREDTHS;
  const target = Number(/\d+/.exec(showAim)?.[0] ?? 1) * (isRecharge ? 100 : 1);
  return { id, target, progress: Math.min(target, isRecharge ? paid(hero).today : killed(hero)) };
}

function points(hero: Hero): { today: number; left: number } {
  const done = Object.values(content.tables.crossMission).filter((task) => {
    const { progress, target } = taskBean(hero, task);
    return progress === target;
  });
  const today = done.reduce((sum, { point }) => sum + point, 0);
  const spent = cells.had(hero, road()).reduce((sum, { cost }) => sum + cost, 0);
  return { today, left: past(hero, BEFORE) + today - spent };
}

const road = () => Object.values(content.tables.crossReward);
const cells = new Offers<RowOf<'crossReward'>>(
  ({ id }) => id,
  ({ reward, cost }, hero) => ({ reward, isReached: points(hero).left >= cost }),
  ({ id }) => id <= 2,
);

const tell = state(ActivityModel, 184, 186, (hero) => {
  const { today } = points(hero);
  return {
    dailyPoint: today,
    totalPoint: past(hero, BEFORE) + today,
    rewardDrawList: cells.had(hero, road()).map(({ id }) => id),
    dailyTaskInfoList: Object.values(content.tables.crossMission).map((task) => taskBean(hero, task)),
  };
});
tellWithGroup(PAGE, tell);

/** The next cell of the road, and no other. */
on(ActivityModel, 185, (hero, { step }) => {
  const next = cells.had(hero, road()).length + 1;
  if (cells.take(hero, step === next ? content.tables.crossReward[step] : undefined)) tell(hero);
});
