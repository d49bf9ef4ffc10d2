import { ArtifactHelp } from '#config/rows/killVip';
import { LunhuitaModel, SamsaraReward } from '#net/models/LunhuitaModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { artifacts } from '../../world/artifacts';
import type { Hero } from '../../world/Hero';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import { Instance } from '../../world/Instance';
import { boxItems } from '../../world/useItem';
import { sendLeftovers } from '../mail';
import { enterInstance } from './entries';

const SAMSARA = 74;
/** Why a challenge is refused. */
const Refusal = { NOTHING_LEFT: 1, REWARD_WAITS: 3 } as const;
/** What the end of a floor means: the next one waits, or that was all for today. */
const Floor = { NEXT: 0, LAST: 1 } as const;
/** Milliseconds to pick up what has fallen on the last one: then the hero is taken out. */
const FAREWELL = 5000;

const floors = () =>
  Object.values(content.tables.duplicate).filter(({ duplicateType }) => duplicateType === SAMSARA);

/** The floors that were cleared today, and the reward for all of them. */
const runs = ofDay(() => ({ cleared: 0, recState: SamsaraReward.NONE as number }), {
  end: (hero, { recState }) =>
    sendLeftovers(hero, '轮回塔', recState === SamsaraReward.READY ? reward() : ''),
  tell: (hero) => tell(hero),
});

/** The box of the last floor is the reward of the day. */
const reward = (): string =>
  boxItems(Number(floors().at(-1)?.showRewards))
    .map(({ itemId, count }) => `${itemId}#${count}`)
    .join('&');

function tell(hero: Hero): void {
  const { cleared, recState } = runs(hero);
  const totalCount = floors().length;
  hero.send(LunhuitaModel, 2, {
    layer: Math.min(cleared + 1, totalCount),
    count: totalCount - cleared,
    recState,
    totalCount,
    landID: 0,
    condition: floors()[cleared]?.condition ?? '',
    reward: reward(),
  });
}
on(LunhuitaModel, 1, tell);

function clear(hero: Hero, more: number): void {
  const run = runs(hero);
  run.cleared += more;
  if (run.cleared === floors().length) run.recState = SamsaraReward.READY;
  tell(hero);
}

on(LunhuitaModel, 3, (hero) => {
  const run = runs(hero);
  const floor = floors()[run.cleared];
  if (run.recState === SamsaraReward.READY) return hero.send(LunhuitaModel, 4, Refusal.REWARD_WAITS);
  if (!floor) return hero.send(LunhuitaModel, 4, Refusal.NOTHING_LEFT);
  enterInstance(hero, floor.id, {
    won() {
      clear(hero, 1);
      const { place, world } = hero;
      const end = (state: number): void => hero.send(LunhuitaModel, 7, { state, cfgID: floor.id });
      if (run.recState !== SamsaraReward.READY) return end(Floor.NEXT);
      world.clock.after(FAREWELL, () => hero.place === place && end(Floor.LAST));
    },
  });
});

/** Who comes back after a lost connection still finds the way on. */
when('arrived', (hero) => {
  const { place } = hero;
  if (!(place instanceof Instance) || place.rules.duplicateType !== SAMSARA || !place.isOver) return;
  const { cleared, recState } = runs(hero);
  if (floors()[cleared - 1] !== place.rules) return;
  const state = recState === SamsaraReward.NONE ? Floor.NEXT : Floor.LAST;
  hero.send(LunhuitaModel, 7, { state, cfgID: place.rules.id });
});

on(LunhuitaModel, 5, (hero) => {
  const run = runs(hero);
  if (run.recState !== SamsaraReward.READY) return hero.warn('没有可以领取的奖励');
  run.recState = SamsaraReward.CLAIMED;
  hero.gainAll(reward());
  tell(hero);
});

on(LunhuitaModel, 6, (hero) => {
  const left = floors().length - runs(hero).cleared;
  if (left === 0) hero.warn('挑战次数已用完，无法扫荡');
  else if (artifacts(hero).level < ArtifactHelp.SWEEP) hero.warn('需要激活3级法器');
  else if (left === floors().length) hero.warn('每日挑战全部通关一次后，方可扫荡');
  else clear(hero, left);
});
