import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { on } from '../server/messages';
import { when } from '../world/happenings';
import type { Hero } from '../world/Hero';
import { ofHero } from '../world/ofHero';

/** The mayor's charm lets a hero try the royal privilege, for as long as the server runs. */
const CHARM = 303;
const ROYAL = 3;

const cards = ofHero(() => new Set<number>());

function tell(hero: Hero): void {
  const beanList = [...cards(hero)].map((cid) => ({ cid, time: 0, reward: 0, firstReward: 0 }));
  hero.send(PrivilegeModel, 2, { beanList, cid: 0 });
}

on(PrivilegeModel, 1, tell);

when('used', (hero, itemId) => {
  if (itemId !== CHARM) return;
  cards(hero).add(ROYAL);
  tell(hero);
});
