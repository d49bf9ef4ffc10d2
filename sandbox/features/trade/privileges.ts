import { BagModel } from '#net/models/BagModel';
import { PrivilegeModel } from '#net/models/PrivilegeModel';
import { content } from '../../content';
import { on } from '../../server/messages';
import { boon } from '../../world/boons';
import { Buff, buffKinds } from '../../world/buffKinds';
import { count, counted } from '../../world/counters';
import { when } from '../../world/happenings';
import type { Hero } from '../../world/Hero';
import { ofHero } from '../../world/ofHero';
import { wasted } from '../../world/useItem';

/** The mayor's charm makes a hero a member, and lets him try the royal privilege for a while. */
const CHARM = 303;
const TRIAL = buffKinds[Buff.PRIVILEGE]!.seconds;
const ROYAL = 3;
/** The card that opens all four pages of the bag, and their cells with the hand slots. */
const KNIGHTLY = 2;
const WHOLE_BAG = 4 * 48 + 5;
/** The counter of privilege cards in use, and the membership's key in it. */
const CARDS = 258;
const MEMBERSHIP = 4030;

export const isMember = (hero: Hero): boolean => counted(hero, CARDS, MEMBERSHIP) > 0;

/** The cards that a hero owns, with the seconds from which he has them, and the end of his trial. */
const owned = ofHero(() => new Map<number, number>());
const trials = ofHero(() => ({ end: 0 }));

/** The cards that a hero has now. That of the trial bears the time of its end. */
export function cards(hero: Hero): ReadonlyMap<number, number> {
  const { end } = trials(hero);
  const tries = end > hero.world.seconds() && !owned(hero).has(ROYAL);
  return tries ? new Map([...owned(hero), [ROYAL, end]]) : owned(hero);
}

boon((hero) => [...cards(hero).keys()].map((cid) => content.tables.mengzhuling[cid]?.moChong));

function tell(hero: Hero): void {
  const beanList = [...cards(hero)].map(([cid, time]) => ({ cid, time, reward: 0, firstReward: 0 }));
  hero.send(PrivilegeModel, 2, { beanList, cid: 0 });
}
on(PrivilegeModel, 1, tell);
/** What a card grants begins with a level, which a trial may be too early for. */
when('levelled', (hero) => {
  if (cards(hero).size > 0) tell(hero);
});

on(PrivilegeModel, 3, (hero, { cid }) => {
  const row = content.tables.mengzhuling[cid];
  if (!row || owned(hero).has(cid)) return hero.warn('已经激活了');
  if (!hero.pays(row.cost, row.condition)) return;
  owned(hero).set(cid, hero.world.seconds());
  if (cid === KNIGHTLY) {
    hero.bag.cells = WHOLE_BAG;
    hero.send(BagModel, 2, hero.bag.whole());
  }
  hero.refresh();
  hero.gainAll(row.firstReward);
  tell(hero);
});

wasted(CHARM, (hero) =>
  isMember(hero) && owned(hero).has(ROYAL) ? '你已是会员，也有王者特权，先留着' : undefined,
);
when('used', (hero, itemId) => {
  if (itemId !== CHARM) return;
  const now = hero.world.seconds();
  const trial = trials(hero);
  trial.end = Math.max(now, trial.end) + TRIAL;
  hero.world.clock.after((trial.end - now) * 1000, () => {
    tell(hero);
    if (!cards(hero).has(ROYAL)) hero.inform('王者特权的试用到期了，想留着它可以去会员页激活');
  });
  count(hero, CARDS, MEMBERSHIP);
  tell(hero);
});
