import { FirechinesedragonModel } from '#net/models/FirechinesedragonModel';
import { content } from '../../content';
import { on } from '../../server/messages';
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

on(FirechinesedragonModel, 2, (hero, { instanceId }) => {
  if (!rewards(hero).delete(instanceId)) return hero.warn('没有可以领取的奖励');
  openBox(hero, Number(content.tables.duplicate[instanceId]?.showRewards));
});

/** Goes a floor down; from the last one back to the world. */
on(FirechinesedragonModel, 1, (hero) => {
  const floor = floorOf(hero);
  if (!floor?.isOver) return;
  const next = content.tables.duplicate[floor.rules.id + 1];
  if (next?.duplicateType === FLOORS) enterInstance(hero, next.id);
  else hero.goBack();
});
