import { numbers } from '#logic/text/joined';
import { DailyduplicateModel } from '#net/models/DailyduplicateModel';
import { content, setting } from '../../content';
import { on } from '../../server/messages';
import { artifacts } from '../../world/artifacts';
import { ofDay } from '../../world/days';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { enterInstance, entriesOf, payOut, spendEntry } from './entries';

// ---- the library: a side hall and a main hall, once a day each

const HALLS = [76, 77];
/** The level of artifacts from which a hall can be swept. */
const SWEEPS_FROM = 4;

const halls = () =>
  Object.values(content.tables.duplicate).filter(({ duplicateType }) => HALLS.includes(duplicateType));

/** Halls are named by their kind and row. */
function tell(hero: Hero, sweep = false): void {
  const done = halls().filter((row) => entriesOf(hero, row) > 0);
  hero.send(DailyduplicateModel, 12, {
    param: done.map(({ id, duplicateType }) => `${duplicateType}#${id}`),
    sweep,
  });
}
when('entered', (hero) => tell(hero));
when('dawned', (hero) => tell(hero));

on(DailyduplicateModel, 11, (hero, { instanceId, sweep }) => {
  const hall = halls().find(({ id }) => id === instanceId);
  if (!hall) return hero.warn('没有这个副本');
  if (!sweep) enterInstance(hero, hall.id);
  else if (artifacts(hero).level < SWEEPS_FROM) return hero.warn('法器等级不足');
  else if (spendEntry(hero, hall)) payOut(hero, hall);
  else return;
  tell(hero, sweep);
});

// ---- the dice of the god of wealth: every miss makes the prize grow

const Setting = { COSTS: 42738, PRIZE: 42739 } as const;
/** Above it a throw is big. */
const SMALL = 3;

const throws = ofDay(() => ({ guessCorrect: 0, guessInCorrect: 0, currentTouZiNumber: 0 }));

on(DailyduplicateModel, 8, (hero, { guess }) => {
  const game = throws(hero);
  if (game.guessCorrect) return hero.warn('今日已经猜中过了');
  const costs = numbers(setting(Setting.COSTS));
  const [itemId, count] = game.guessInCorrect ? costs.slice(2) : costs;
  if (!hero.pays(`${itemId}#${count}`)) return;
  game.currentTouZiNumber = hero.world.whole(1, 6);
  if (guess > SMALL === game.currentTouZiNumber > SMALL) {
    const [prize = 0, base = 0, more = 0] = numbers(setting(Setting.PRIZE));
    game.guessCorrect++;
    hero.gain(prize, base + more * game.guessInCorrect);
  } else game.guessInCorrect++;
  hero.send(DailyduplicateModel, 7, game);
});

// No window asks for these: how many bosses and draws of the day are left.
on(DailyduplicateModel, 2, (hero) => hero.send(DailyduplicateModel, 1, { freeCount: 1, payCount: 0 }));
on(DailyduplicateModel, 4, (hero) => hero.send(DailyduplicateModel, 5, { count: 1, buyCount: 0 }));
on(DailyduplicateModel, 6, (hero) => hero.send(DailyduplicateModel, 7, throws(hero)));
on(DailyduplicateModel, 9, (hero) => hero.send(DailyduplicateModel, 10, 0));
