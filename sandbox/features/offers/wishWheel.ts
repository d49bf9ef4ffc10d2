/*
 * Lets heroes turn a wheel for prizes, with draws earned by what they have paid today. Both a
 * hero's own draw and the ones made for him at the end of the day go through `turn`, which checks
 * the draws left, picks by weight, counts the draw and records the win. Handing over the reward is
 * left to the caller: the request gives it at once, the end of the day sends it by
 * `sendLeftovers`.
 */
import { Drawn } from '#data/bag/drawn';
import type { RowOf } from '#config/tables';
import { inOrder } from '#logic/rows';
import { toNumber } from '#logic/text/joined';
import { ActivityModel } from '#net/models/ActivityModel';
import { Long } from '#platform/Long';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { missing } from '../../world/conditions';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Walker } from '../../world/Walker';
import { runs } from '../activities/running';
import { draw, state, tellWithGroup } from '../activities/shapes';
import { sendLeftovers } from '../mail';
import { paid } from '../orders';
import { beginWins, winsOf, won } from './winners';

type Prize = RowOf<'actRuyiConfigs'>[number][number];

/** Cents that earn a draw, and the most draws of a day. */
const PRICE = 43147;
const MOST = 43148;

const PAGE = 20004;

/** By activity. */
const draws = ofDay(() => ({ made: new Map<number, number>() }), { tell: (hero) => tellAll(hero) });

/**
 * With a price of 1000 and a maximum of 5, 7300 cents earn 7 draws, cut to 5; after 2 made, 3 are
 * left. Payments are not divided among activities: each subtracts only its own draws.
 */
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
  // This must come before `wishes` reads the list, or the first page of an activity would lack the
  // early winners.
  beginWins(
    hero.world,
    activityId,
    prizes.map(({ id }) => id),
  );
  return { beans: wishes(hero, activityId) };
});

/** What the next draw of a hero brings, as long as he has one. */
function turn(hero: Hero, activityId: number, prizes: readonly Prize[] = []): Prize | undefined {
  // The check comes first, so nothing is drawn when no draws are left. An empty group ends in
  // undefined too, without using up a draw.
  const prize = drawsLeft(hero, activityId) > 0 && draw(hero.world, prizes, ({ weight }) => weight);
  if (!prize) return undefined;
  const { made } = draws(hero);
  made.set(activityId, (made.get(activityId) ?? 0) + 1);
  won(hero, activityId, prize.id);
  return prize;
}

/** Draws that nobody made by midnight are for the first group of prizes. */
when('dawning', (hero, passed) => {
  if (hero instanceof Walker) return;
  for (const [key, groups] of Object.entries(content.tables.actRuyiConfigs)) {
    const activityId = Number(key);
    if (!runs(hero, activityId, passed)) continue;
    const [first] = inOrder(groups);
    // The length is worked out once, before the first `turn` raises the count: 3 draws left give
    // three turns.
    const left = Array.from({ length: drawsLeft(hero, activityId) }, () => turn(hero, activityId, first));
    const rewards = left.flatMap((prize) => prize?.reward ?? []).join('&');
    sendLeftovers(hero, content.tables.activitys[activityId]?.name ?? '', rewards);
  }
});

on(ActivityModel, 227, (hero, { activityId, group }) => {
  const prizes = content.tables.actRuyiConfigs[activityId]?.[group] ?? [];
  // The first prize speaks for its group, so the conditions of other rows are not looked at. An
  // unknown group has no prizes and is turned away below.
  const refusal = missing(hero, prizes[0]?.conditions ?? '');
  if (refusal) return hero.warn(refusal);
  const prize = turn(hero, activityId, prizes);
  if (!prize) return hero.warn('次数已达上限');
  hero.gainAll(prize.reward);
  hero.bag.action = Drawn.WHEEL;
  tell(hero, activityId);
  hero.send(ActivityModel, 230, { activityId, cfgId: prize.id });
});
