import { FirechinesedragonModel } from '#net/models/FirechinesedragonModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { Instance } from '../../world/Instance';
import { ofHero } from '../../world/ofHero';
import { openBox } from '../../world/useItem';
import { enterInstance, onInstance } from '../instances/entries';

/** The floors down to the fire qilin are instances of this kind, one below the other in the order of their rows. */
const FLOORS = 64;

/** Floors whose lord has fallen, and whose reward waits. */
const rewards = ofHero(() => new Set<number>());

const floorOf = ({ place }: Hero): Instance | undefined =>
  place instanceof Instance && place.rules.duplicateType === FLOORS ? place : undefined;

onInstance(FLOORS, ({ id }) => ({
  won(hero) {
    rewards(hero).add(id);
    hero.send(FirechinesedragonModel, 3, 1);
  },
}));

function take(hero: Hero, floor: number): boolean {
  const isThere = rewards(hero).delete(floor);
  if (isThere) openBox(hero, Number(content.tables.duplicate[floor]?.showRewards));
  return isThere;
}

/** Whoever comes back to a floor that he has won hears of it again; what he has left behind elsewhere is brought to him. */
when('arrived', (hero) => {
  const here = floorOf(hero)?.rules.id;
  for (const floor of rewards(hero)) {
    if (floor === here) hero.send(FirechinesedragonModel, 3, 1);
    else take(hero, floor);
  }
});

on(FirechinesedragonModel, 2, (hero, { instanceId }) => {
  if (!take(hero, instanceId)) hero.warn('没有可以领取的奖励');
});

/** Goes a floor down; from the last one back to the world. */
on(FirechinesedragonModel, 1, (hero) => {
  const floor = floorOf(hero);
  if (!floor?.isOver) return;
  const next = content.tables.duplicate[floor.rules.id + 1];
  if (next?.duplicateType === FLOORS) enterInstance(hero, next.id);
  else hero.goBack();
});
