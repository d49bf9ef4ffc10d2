import { Drawn } from '#data/bag/drawn';
import { toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { draw, state, tellWithGroup } from '../activities/shapes';
import { paid } from '../orders';
import { beginWins, winsOf, won } from './winners';

/** Cents that earn a draw, and the most draws of a day. */
const PRICE = 43147;
const MOST = 43148;

const PAGE = 20004;

/** By activity. */
const draws = ofDay(() => ({ made: new Map<number, number>() }), { tell: (hero) => tellAll(hero) });

function drawsLeft(hero: Hero, activityId: number): number {
  const earned = Math.floor(paid(hero).today / toNumber(setting(PRICE)));
  return Math.min(earned, toNumber(setting(MOST))) - (draws(hero).made.get(activityId) ?? 0);
}

const wishes = (hero: Hero, activityId: number) =>
  winsOf(hero.world, activityId).map((win) => ({ ...win, time: Long.fromNumber(win.time) }));

const tell = state(ActivityModel, 226, 229, (hero, activityId) => ({
  residueCount: drawsLeft(hero, activityId),
  beans: wishes(hero, activityId).filter(({ name }) => name === hero.name),
}));
const tellAll = (hero: Hero): void => {
  for (const id of Object.keys(content.tables.actRuyiConfigs)) tell(hero, Number(id));
};
when('paid', tellAll);
tellWithGroup(PAGE, tell);
state(ActivityModel, 228, 231, (hero, activityId) => {
  const prizes = Object.values(content.tables.actRuyiConfigs[activityId] ?? {}).flat();
  beginWins(
    hero.world,
    activityId,
    prizes.map(({ id }) => id),
  );
  return { beans: wishes(hero, activityId) };
});

on(ActivityModel, 227, (hero, { activityId, group }) => {
  const prizes = content.tables.actRuyiConfigs[activityId]?.[group] ?? [];
  const refusal = missing(hero, prizes[0]?.conditions ?? '');
  if (refusal) return hero.warn(refusal);
  const prize = draw(hero.world, prizes, ({ weight }) => weight);
  if (!prize || drawsLeft(hero, activityId) <= 0) return hero.warn('次数已达上限');
  const { made } = draws(hero);
  made.set(activityId, (made.get(activityId) ?? 0) + 1);
  hero.gainAll(prize.reward);
  hero.bag.action = Drawn.WHEEL;
  won(hero, activityId, prize.id);
  tell(hero, activityId);
  hero.send(ActivityModel, 230, { activityId, cfgId: prize.id });
});
