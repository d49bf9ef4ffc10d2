import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { count, counted } from '../../world/counters';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';

/** The mayor's charm lets a hero try the royal privilege and the membership, for as long as the server runs. */
const CHARM = 303;
const ROYAL = 3;
/** The counter of privilege cards in use, and the membership's key in it. */
const CARDS = 258;
const MEMBERSHIP = 4030;

export const isMember = (hero: Hero): boolean => counted(hero, CARDS, MEMBERSHIP) > 0;

/** The cards that a hero owns, with the second from which he does. */
export const cards = ofHero(() => new Map<number, number>());

boon((hero) => [...cards(hero).keys()].map((cid) => content.tables.mengzhuling[cid]?.moChong));

function own(hero: Hero, cid: number): void {
  cards(hero).set(cid, hero.world.seconds());
  hero.refresh();
}

function tell(hero: Hero): void {
  const beanList = [...cards(hero)].map(([cid, time]) => ({ cid, time, reward: 0, firstReward: 0 }));
  hero.send(PrivilegeModel, 2, { beanList, cid: 0 });
}
on(PrivilegeModel, 1, tell);

on(PrivilegeModel, 3, (hero, { cid }) => {
  const row = content.tables.mengzhuling[cid];
  if (!row || cards(hero).has(cid)) return hero.warn('已经激活了');
  if (!hero.pays(row.cost, row.condition)) return;
  own(hero, cid);
  hero.gainAll(row.firstReward);
  tell(hero);
});

when('used', (hero, itemId) => {
  if (itemId !== CHARM) return;
  if (!cards(hero).has(ROYAL)) own(hero, ROYAL);
  count(hero, CARDS, MEMBERSHIP);
  tell(hero);
});
